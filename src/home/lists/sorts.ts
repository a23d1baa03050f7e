import type { MessageKey } from '@/locale'

/** In which orders restaurants can stand. */
export const sorts = {
  generalConditions: 'rest.sort.a',
  nearestDistance: 'rest.sort.b',
  highestSales: 'rest.sort.c',
} satisfies Record<string, MessageKey>

export type Sort = keyof typeof sorts

/** How the services are told of one. */
export const sortedBy = (sort: Sort) => ({
  lowestOrderStartAmount: false,
  generalConditions: sort === 'generalConditions',
  nearestDistance: sort === 'nearestDistance',
  highestSales: sort === 'highestSales',
})
