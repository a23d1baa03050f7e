import type { MallShop, Restaurant } from '../shops'

const letters = { restaurant: 'r', area: 'a', mall: 's', group: 'g' } as const

/** Carts belong to a restaurant, to an area whose restaurants deliver together, to a mall shop or to a group order. */
export type CartKind = keyof typeof letters

const kinds = Object.keys(letters) as CartKind[]
const newYear = 'newYear'

type Owner =
  | Pick<Restaurant, 'restaurantId' | 'combineOrderAreaId'>
  | Pick<MallShop, 'shopId'>
  | { areaId: number }
  | { orderTransactionId: number }

function kindAndIdOf(owner: Owner): [CartKind, id: number] {
  if ('shopId' in owner) return ['mall', owner.shopId]
  if ('areaId' in owner) return ['area', owner.areaId]
  if ('orderTransactionId' in owner) return ['group', owner.orderTransactionId]
  return owner.combineOrderAreaId ? ['area', owner.combineOrderAreaId] : ['restaurant', owner.restaurantId]
}

/** The key of a cart. It is the same in every city. New Year dinners have carts of their own. */
export function cartKeyOf(owner: Owner, isNewYear = false) {
  const [kind, id] = kindAndIdOf(owner)
  return `${isNewYear ? newYear : ''}${letters[kind]}${id}`
}

/** What the key says about its cart. */
export function readCartKey(cartKey: string) {
  const isNewYear = cartKey.startsWith(newYear)
  const name = isNewYear ? cartKey.slice(newYear.length) : cartKey
  return {
    kind: kinds.find((kind) => name.startsWith(letters[kind])) ?? 'restaurant',
    /** The id of the restaurant, area, shop or group order. */
    id: Number(name.slice(1)),
    isNewYear: isNewYear ? ('Y' as const) : undefined,
  }
}
