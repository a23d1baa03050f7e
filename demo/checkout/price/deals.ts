import type { Text } from '../../server/language.ts'
import type { Deal } from '../../world/catalogue/deals.ts'
import type { CatalogueRestaurant } from '../../world/catalogue/restaurant.ts'
import { rounded } from '../../world/money.ts'

export interface Reduction {
  name: Text
  off: number
}

const worth = ([kind, , off]: Deal, amount: number) =>
  kind.includes('Discount') ? amount * (1 - off) : Math.min(off, amount)

/** The deal of these kinds that takes off the most: of the ordered dishes, or of another amount. */
export function bestDeal(
  { deals, record }: CatalogueRestaurant,
  kinds: Deal[0][],
  ordered: number,
  amount = ordered,
): Reduction | undefined {
  return deals
    .filter(([kind, from]) => kinds.includes(kind) && ordered >= from)
    .map((deal) => ({ name: deal[3], off: rounded(worth(deal, amount), record.countryCode) }))
    .filter(({ off }) => off > 0)
    .sort((one, other) => other.off - one.off)[0]
}
