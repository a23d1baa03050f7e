import type { MessageKey } from '@/locale'

/** The ways to sort a list of restaurants. */
export const sorts = {
  generalConditions: 'rest.sort.a',
  nearestDistance: 'rest.sort.b',
  highestSales: 'rest.sort.c',
} satisfies Record<string, MessageKey>

export type Sort = keyof typeof sorts

/** The sort condition for the services. */
export const sortedBy = (sort: Sort) => ({
  lowestOrderStartAmount: false,
  generalConditions: sort === 'generalConditions',
  nearestDistance: sort === 'nearestDistance',
  highestSales: sort === 'highestSales',
})
