/** A part of a list that comes page by page, the first one being 0. */
export const pageOf = <Item>(items: Item[], page: number, size: number) => items.slice(page * size, (page + 1) * size)
