import type { Deal } from '../../world/catalogue/deals.ts'
import type { CatalogueRestaurant } from '../../world/catalogue/restaurant.ts'
import { rounded } from '../money.ts'

/** What a deal takes off an amount, where so much is ordered. */
function offBy([kind, from, off]: Deal, ordered: number, amount: number) {
  if (ordered < from) return 0
  return kind.includes('Discount') ? amount * (1 - off) : Math.min(off, amount)
}

/** The best of a restaurant's deals of some kinds: its name, and what it takes off the dishes or another amount. */
export function bestDeal(
  { deals, record }: CatalogueRestaurant, kinds: Deal[0][], ordered: number, amount = ordered,
): { name: string; off: number } | undefined {
  const [best] = deals
    .filter(([kind]) => kinds.includes(kind))
    .map((deal) => ({ name: deal[3], off: rounded(offBy(deal, ordered, amount), record.countryCode) }))
    .filter(({ off }) => off > 0)
    .sort((one, other) => other.off - one.off)
  return best
}
