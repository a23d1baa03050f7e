/** A record with these fields alone. The operator's services don't answer the others. */
export const only = <From extends object, Name extends keyof From>(record: From, names: readonly Name[]) =>
  Object.fromEntries(names.map((name) => [name, record[name]])) as Pick<From, Name>
