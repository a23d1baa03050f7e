import type { Obstacle, Order } from '@/checkout/profile'

export const hasAlcohol = ({ lines }: Order) => lines.some(({ isSpiritGoods }) => isSpiritGoods === 'Y')

/** The law lets only adults buy alcohol. */
export const lacksAge = (order: Order): Obstacle | undefined =>
  hasAlcohol(order) && !order.draft.isAdult ? { why: ['alcohol.title'], at: 'age' } : undefined
