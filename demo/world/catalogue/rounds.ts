/** The first of each list, then the second of each, and so on. */
export const rounds = <Item>(lists: Item[][]) =>
  Array.from({ length: Math.max(0, ...lists.map(({ length }) => length)) }, (_, i) =>
    lists.flatMap((list) => list.slice(i, i + 1)),
  )
