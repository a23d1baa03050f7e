import { randomUUID } from 'node:crypto'
import type { FeeCut } from '@/checkout/bargain/services'
import { friendAfter } from '../../account/friends.ts'
import { insist, Refusal } from '../../server/refusal.ts'
import { writtenTime } from '../../world/calendar.ts'
import type { CatalogueRestaurant } from '../../world/catalogue/restaurant.ts'
import { feeIn, toCents } from '../../world/money.ts'
import type { World } from '../../world/world.ts'

/** The delivery fee of an order that is still to be placed. Friends of who orders cut it. */
export interface Bargain {
  cutTransactionId: string
  owner: number
  restaurants: CatalogueRestaurant[]
  /** What he was last told that delivery costs, with nothing cut. */
  fee: number
  cuts: (Friend & FeeCut)[]
  isOrdered: boolean
}

/** Some have no account. */
interface Friend extends Pick<FeeCut, 'nickName' | 'avatarUrl'> {
  userId?: number
}

const texts = {
  unknown: { en: 'There is no such bargain', zh: '砍价不存在' },
  own: { en: "Your friends can cut it, you can't", zh: '请好友来帮您砍价吧' },
  ordered: { en: 'The order is out, so nothing more can be cut', zh: '订单已提交，无法继续砍价' },
  before: { en: 'You have helped already. Thank you!', zh: '您已帮好友砍过价啦，谢谢！' },
  nothingLeft: { en: 'All of it is off already', zh: '运费已全部砍完啦' },
}

/** So much comes off with each friend, in Singapore dollars. */
const CUT = 0.5

/** What is off never exceeds the fee: that may have gone down since. */
export const cutOf = ({ cuts, fee }: Bargain) =>
  Math.min(fee, toCents(cuts.reduce((sum, { cutAmount }) => sum + cutAmount, 0)))

export function createBargains({ clock, sockets }: World) {
  const all: Bargain[] = []

  /** Why somebody can't cut anything now. */
  function obstacleFor(bargain: Bargain, userId?: number) {
    if (bargain.isOrdered) return texts.ordered
    if (userId === bargain.owner) return texts.own
    if (userId && bargain.cuts.some((cut) => cut.userId === userId)) return texts.before
    return cutOf(bargain) < bargain.fee ? undefined : texts.nothingLeft
  }

  function find(id: string | undefined) {
    const bargain = all.find(({ cutTransactionId }) => cutTransactionId === id)
    insist(bargain, texts.unknown)
    return bargain
  }

  return {
    /** Lets friends cut what somebody is told for these restaurants. Until he orders there it stays the same bargain. */
    offer(owner: number, restaurants: CatalogueRestaurant[], fee: number): Bargain | undefined {
      if (!fee || !restaurants.some(({ marks }) => marks.includes('bargain'))) return
      const known = all.findLast(
        (bargain) =>
          !bargain.isOrdered
          && bargain.owner === owner
          && bargain.restaurants.length === restaurants.length
          && bargain.restaurants.every((restaurant) => restaurants.includes(restaurant)),
      )
      if (known) return Object.assign(known, { fee })
      const bargain = { cutTransactionId: randomUUID(), owner, restaurants, fee, cuts: [], isOrdered: false }
      all.push(bargain)
      return bargain
    },
    find,
    obstacleFor,
    /** Takes a friend's part off, and tells who orders. */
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
