/*
 * Turns a paid card order into wallet entries: the order's type and country pick the card, and its
 * packets are given one by one after conversion to the currency of the buyer's home country.
 */
import type { Bought } from '../../orders/orders.ts'
import { type Gift, over } from '../../wallet/redPackets.ts'
import { currencyIn, exchanged } from '../../world/money.ts'
import type { World } from '../../world/world.ts'
import { cardsOnSale } from './cards.ts'

export const isFoodieCard = ({ record }: Bought) => record.orderType.startsWith('deliveryFeeMonthlyCard')

/** The buyer of a foodie card gets its red packets, in the money of their wallet. */
export function givePackets({ countries, users, wallets }: World, { countryCode, record, userId }: Bought) {
  const home = users.byId(userId)!.info.countryCode
  const inHomeMoney = (amount: number) => exchanged(amount, countryCode, home)
  // The minimum order is converted along with the balance, so that both stay in one currency.
  const atHome = ({ balance, useConditions, ...packet }: Gift): Gift => ({
    ...packet,
    balance: inHomeMoney(balance),
    useConditions: useConditions?.minOrderAmount
      ? over(inHomeMoney(Number(useConditions.minOrderAmount)), currencyIn(home, countries))
      : useConditions,
  })
  // Type and country together must pick out one card, as the first match wins. Without a match
  // nothing is given.
  const card = cardsOnSale.find((card) => card.activityType === record.orderType && card.countryCode === countryCode)
  for (const [packet, number] of card?.packets ?? []) {
    for (let given = 0; given < number; given++) wallets.of(userId).give(atHome(packet))
  }
}
