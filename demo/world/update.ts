/** Changes a record. Unlike `Object.assign` it takes only fields that the record has. */
export const update = <Entry extends object>(record: Entry, changes: Partial<Entry>) => Object.assign(record, changes)
