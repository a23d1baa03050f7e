/** One page of a list. The first page is 0. */
export const pageOf = <Item>(items: Item[], page: number, size: number) => items.slice(page * size, (page + 1) * size)
