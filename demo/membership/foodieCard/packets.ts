import type { Bought } from '../../orders/orders.ts'
import type { World } from '../../world/world.ts'
import { cardsOnSale } from './cards.ts'

export const isFoodieCard = ({ record }: Bought) => record.orderType.startsWith('deliveryFeeMonthlyCard')

/** The buyer of a foodie card gets its red packets. */
export function givePackets({ wallets }: World, { countryCode, record, userId }: Bought) {
  const card = cardsOnSale.find((card) => card.activityType === record.orderType && card.countryCode === countryCode)
  for (const [packet, number] of card?.packets ?? []) {
    for (let given = 0; given < number; given++) wallets.of(userId).give(packet)
  }
}
