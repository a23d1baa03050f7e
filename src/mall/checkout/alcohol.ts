import type { Obstacle, Order } from '@/checkout/profile'

export const hasAlcohol = ({ lines }: Order) => lines.some(({ isSpiritGoods }) => isSpiritGoods === 'Y')

export interface AgeChoice {
  /** The user has confirmed to be above 18. Only orders with alcohol ask. */
  isAdult: boolean
}

/** The law lets only adults buy alcohol. */
export const lacksAge = (order: Order<AgeChoice>): Obstacle | undefined =>
  hasAlcohol(order) && !order.draft.isAdult ? { why: ['alcohol.title'], at: 'age' } : undefined
