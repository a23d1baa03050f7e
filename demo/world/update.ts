/** `Object.assign`, but the compiler refuses fields that the record doesn't have. */
export const update = <Entry extends object>(record: Entry, changes: Partial<Entry>) => Object.assign(record, changes)
