/*
 * Turns the rows of the menu into deals of the catalogue's restaurants, and records which member
 * used which voucher. Deals are derived from the catalogue and kept until its size changes, while
 * uses are kept apart and point to vouchers by id alone, so they outlast a rebuild. Using a
 * voucher checks it, the membership and the earlier uses before anything is recorded.
 */
import { insist } from '../../server/refusal.ts'
import type { CatalogueRestaurant } from '../../world/catalogue/restaurant.ts'
import { randomFrom } from '../../world/pictures/random.ts'
import type { World } from '../../world/world.ts'
import { dealRows, type Offer } from './menu.ts'

const texts = {
  unknown: { en: 'This deal is no longer offered', zh: '该优惠已下架' },
  forMembers: { en: 'Only members can use this deal', zh: '仅限会员使用' },
  used: { en: 'You have used this voucher already', zh: '该券已使用' },
}

export interface Voucher extends Offer {
  id: number
  /**
   * Points back to the deal that lists this voucher. The two form a circle, so neither can be
   * turned into JSON as it is.
   */
  deal: Deal
}

/** The vouchers of a restaurant. */
export interface Deal {
  restaurant: CatalogueRestaurant
  isPartners?: true
  picture: string
  vouchers: Voucher[]
}

interface Use {
  userId: number
  voucherId: number
  orderTransactionId: string
}

/**
 * Drops a number at the end, so that "Some House 2" and "Some House" count as branches of one
 * restaurant.
 */
const nameOf = ({ record }: CatalogueRestaurant) => record.restaurantNameEn.replace(/ \d+$/, '')

/** A restaurant's deal. Its branches have the same. */
function dealOf(restaurant: CatalogueRestaurant, all: CatalogueRestaurant[]): Deal | undefined {
  const { restaurantId, imgTop = '' } = restaurant.record
  // The first restaurant of that name in the catalogue stands for all its branches, and only its
  // id is looked up in the rows.
  const original = all.find((other) => nameOf(other) === nameOf(restaurant))
  const row = dealRows.find((row) => row.restaurantId === original?.record.restaurantId)
  if (!row) return
  const deal: Deal = {
    restaurant,
    isPartners: row.isPartners,
    picture: imgTop.replace(/\/\w+\//, `/${row.dish}/`),
    vouchers: [],
  }
  // The id is the restaurant's with the offer's index as one more digit: the third offer of
  // restaurant 104 is 1042. A branch gets ids of its own, so its vouchers are used up separately.
  // The vouchers are filled in last because each needs the finished deal.
  deal.vouchers = row.offers.map((offer, index) => ({ ...offer, id: restaurantId * 10 + index, deal }))
  return deal
}

/** The deals for members who eat at restaurants, and which of them were used. */
export function createDeals({ catalogue, memberships, orders, users }: World) {
  const uses: Use[] = []
  let known: Deal[] = []
  let restaurantCount = 0

  function all() {
    const restaurants = catalogue.all
    // Builds the deals on the first call, and again once the number of restaurants has changed.
    if (restaurantCount !== restaurants.length) {
      restaurantCount = restaurants.length
      known = restaurants.flatMap((restaurant) => dealOf(restaurant, restaurants) ?? [])
    }
    return known
  }

  function insistVoucher(voucherId: number) {
    const voucher = all()
      .flatMap(({ vouchers }) => vouchers)
      .find(({ id }) => id === voucherId)
    insist(voucher, texts.unknown)
    return voucher
  }

  // With 0 times a voucher is never used up. With 4 it counts as used from the fourth use on.
  const isUsed = ({ id, times = 1 }: Voucher, userId: number) =>
    times > 0 && uses.filter((use) => use.voucherId === id && use.userId === userId).length >= times

  return {
    uses,
    of: (countryCode: string) => all().filter(({ restaurant }) => restaurant.record.countryCode === countryCode),
    at: (restaurantId: number) => all().find(({ restaurant }) => restaurant.record.restaurantId === restaurantId),
    insistVoucher,
    isUsed,
    /** What the guest shows at the counter. */
    codeOf: ({ id }: Voucher, userId: number) => String(Math.floor(1e7 + randomFrom(`${id} ${userId}`).next() * 9e7)),
    /** A member uses a voucher, which makes an order of it. */
    use(userId: number, voucherId: number, memberCardType: string) {
      const voucher = insistVoucher(voucherId)
      insist(memberships.find(userId, memberCardType), texts.forMembers)
      insist(!isUsed(voucher, userId), texts.used)
      // The order's name is drawn only after all checks, so a refused use leaves no trace. The
      // user must exist by now.
      const { orderTransactionId } = orders.nextNames(users.byId(userId)!.info.countryCode)
      uses.push({ userId, voucherId, orderTransactionId })
      return orderTransactionId
    },
  }
}

/** The words that filter a deal: the labels of its vouchers, and the restaurant's cuisines. */
export const labelsOf = ({ restaurant, vouchers }: Deal) => [
  ...new Set([...vouchers.map(({ label }) => label), ...restaurant.record.cuisines]),
]
