import { randomUUID } from 'node:crypto'
import type { FeeCut } from '@/checkout/bargain/services'
import { friendAfter } from '../../account/friends.ts'
import { insist, Refusal } from '../../server/refusal.ts'
import { writtenTime } from '../../world/calendar.ts'
import type { CatalogueRestaurant } from '../../world/catalogue/restaurant.ts'
import { feeIn, toCents } from '../../world/money.ts'
import type { World } from '../../world/world.ts'

/** A delivery fee that a user's friends can cut, until the user orders. */
export interface Bargain {
  cutTransactionId: string
  owner: number
  restaurants: CatalogueRestaurant[]
  /** The last quoted fee, without any cuts. */
  fee: number
  cuts: (Friend & FeeCut)[]
  isOrdered: boolean
}

/** Some friends have no account. */
interface Friend extends Pick<FeeCut, 'nickName' | 'avatarUrl'> {
  userId?: number
}

const texts = {
  unknown: { en: 'There is no such bargain', zh: '砍价不存在' },
  own: { en: "Your friends can cut it, you can't", zh: '请好友来帮您砍价吧' },
  ordered: { en: "The order has been placed, so the fee can't be cut any more", zh: '订单已提交，无法继续砍价' },
  helped: { en: 'You have helped already. Thank you!', zh: '您已帮好友砍过价啦，谢谢！' },
  nothingLeft: { en: 'All of it is off already', zh: '运费已全部砍完啦' },
}

/** How much each friend takes off, in Singapore dollars. */
const CUT = 0.5

/** What friends have cut. It is at most the fee, which may have become lower since. */
export const cutOf = ({ cuts, fee }: Bargain) =>
  Math.min(fee, toCents(cuts.reduce((sum, { cutAmount }) => sum + cutAmount, 0)))

export function createBargains({ clock, sockets }: World) {
  const all: Bargain[] = []

  /** Why a user can't cut the fee now. */
  function obstacleFor(bargain: Bargain, userId?: number) {
    if (bargain.isOrdered) return texts.ordered
    if (userId === bargain.owner) return texts.own
    if (userId && bargain.cuts.some((cut) => cut.userId === userId)) return texts.helped
    return cutOf(bargain) < bargain.fee ? undefined : texts.nothingLeft
  }

  function find(id: string | undefined) {
    const bargain = all.find(({ cutTransactionId }) => cutTransactionId === id)
    insist(bargain, texts.unknown)
    return bargain
  }

  return {
    /** The user's bargain at these restaurants, where one of them has bargains. It stays the same until they order. */
    openFor(owner: number, restaurants: CatalogueRestaurant[], fee: number): Bargain | undefined {
      if (!fee || !restaurants.some(({ marks }) => marks.includes('bargain'))) return
      const opened = all.findLast(
        (bargain) =>
          !bargain.isOrdered
          && bargain.owner === owner
          && bargain.restaurants.length === restaurants.length
          && bargain.restaurants.every((restaurant) => restaurants.includes(restaurant)),
      )
      if (opened) return Object.assign(opened, { fee })
      const bargain = { cutTransactionId: randomUUID(), owner, restaurants, fee, cuts: [], isOrdered: false }
      all.push(bargain)
      return bargain
    },
    find,
    obstacleFor,
    /** Lets a friend cut the fee, and notifies the user. */
    cut(bargain: Bargain, friend: Friend = friendAfter(bargain.cuts.length)) {
      const obstacle = obstacleFor(bargain, friend.userId)
      if (obstacle) throw new Refusal(obstacle)
      const { countryCode } = bargain.restaurants[0]!.record
      const cutAmount = Math.min(feeIn(countryCode, CUT), toCents(bargain.fee - cutOf(bargain)))
      const cutDateTime = writtenTime(countryCode, clock.now()).slice(0, 16)
      bargain.cuts.unshift({ ...friend, cutDateTime, cutAmount })
      sockets.push(bargain.owner)
      return cutAmount
    },
    open: () => all.filter(({ isOrdered }) => !isOrdered),
  }
}
