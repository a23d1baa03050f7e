import type { BillCycle, MemberCardType } from '@/app/memberCards'
import type { MembershipOrderDetail } from '@/app/orders'
import { pastMembership } from '../orders/made/buy.ts'
import type { Placed } from '../orders/orders.ts'
import { only } from '../server/only.ts'
import { monthsLater } from '../world/calendar.ts'
import { DAY } from '../world/clock.ts'
import { feeIn } from '../world/money.ts'
import type { World } from '../world/world.ts'
import { cardPrices } from './cards.ts'

type CardOrder = Placed<MembershipOrderDetail>

/** A card that a user has or had. */
export interface Membership {
  userId: number
  memberCardType: MemberCardType
  /** The order that paid for it last. */
  order: CardOrder
  /** The end of what is paid. */
  until: number
  /** The user has ended the subscription. */
  isCancelled: boolean
}

/** How many delivery vouchers members get each month. */
export const VOUCHERS = 8

const monthsOf = (billCycle: BillCycle) => (billCycle === 'oneTimeForYear' ? 12 : 1)

const deliveryVoucher = (countryCode: string, days: number) => ({
  name: { en: 'Member delivery', zh: '会员配送红包' },
  useWay: '13',
  balance: feeIn(countryCode, 3),
  days,
  promotionDesc: { en: 'Comes with the membership every month', zh: '会员每月权益' },
  obtainWay: 'memberCard',
})

/** The memberships of all users. They begin when an order is paid, and end or are renewed by the clock. */
export function createMemberships(world: World) {
  const { clock } = world
  const all: Membership[] = []
  const isHeld = ({ until }: Membership) => until > clock.now()

  const of = (userId: number) => all.filter((membership) => membership.userId === userId)
  const held = (userId: number) => of(userId).filter(isHeld)
  /** Only cards can be charged again. */
  const isRenewed = ({ isCancelled, order }: Membership) =>
    Boolean(order.record.isSubscribed) && !isCancelled && order.record.payTypeCode.startsWith('CREDITCARD_PAY')

  /**
   * Gives the vouchers of each month when it begins. Those of months that have passed would have expired. They are in the
   * money of the user's wallet, wherever the card was bought.
   */
  function giveVouchers({ userId }: Membership, from: number, months: number) {
    const { countryCode } = world.users.byId(userId)!.info
    for (let month = 0; month < months; month++) {
      const [begin, end] = [monthsLater(from, month), monthsLater(from, month + 1)]
      clock.later(begin - clock.now(), () => {
        const days = Math.floor((end - clock.now()) / DAY)
        if (days < 1) return
        for (let voucher = 0; voucher < VOUCHERS; voucher++) {
          world.wallets.of(userId).give(deliveryVoucher(countryCode, days))
        }
      })
    }
  }

  function grant(order: CardOrder, at = clock.now()) {
    const { record, userId } = order
    const { billCycle, memberCardType } = record
    let membership = of(userId).find((one) => one.memberCardType === memberCardType && one.until >= at)
    const from = membership?.until ?? at
    const until = monthsLater(from, monthsOf(billCycle))
    if (membership) Object.assign(membership, { order, until, isCancelled: false })
    else all.push((membership = { userId, memberCardType, order, until, isCancelled: false }))
    giveVouchers(membership, from, monthsOf(billCycle))
    clock.later(until - clock.now(), () => end(membership, until))
  }

  function end(membership: Membership, until: number) {
    if (membership.until !== until) return
    if (isRenewed(membership)) renew(membership)
    else world.sockets.push(membership.userId)
  }

  /** Charges the card of a subscription for another month. */
  function renew({ order: { countryCode, record }, until, userId }: Membership) {
    const { price } = cardPrices[countryCode]!.monthly
    const next = pastMembership(
      world,
      userId,
      {
        ...only(record, ['memberCardType', 'payType', 'payTypeCode', 'payTypeDesc']),
        countryCode,
        billCycle: 'monthly',
        isSubscribed: true,
        payStatus: '1',
        payAmount: price,
      },
      until,
    )
    world.bank.charge(world.bank.collect({ ...next.record, amount: price }, record.payTypeCode))
    world.sockets.push(userId)
  }

  return {
    all,
    /** All cards that a user has had, those that have ended among them. */
    of,
    /** The cards that a user has now. */
    held,
    /** A card by the name that services know it by. A month for a code is a month of the membership. */
    find: (userId: number, memberCardType: string) =>
      held(userId).find(
        (membership) => memberCardType === membership.memberCardType.replace('exchangeUnionCard', 'memberCard'),
      ),
    /** Begins a membership when its order is paid, or makes it longer. */
    grant,
    isRenewed,
    /** Ends all subscriptions of a user. The cards stay until the end of what is paid. */
    cancelRenewals(userId: number) {
      const renewed = held(userId).filter(isRenewed)
      for (const membership of renewed) membership.isCancelled = true
      return renewed.length > 0
    },
  }
}
