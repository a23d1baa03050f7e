import { randomInt } from 'node:crypto'
import type { VoucherOrder } from '@/app/orders'
import type { VoucherCode, VoucherDetails, VoucherUse } from '@/wallet/vouchers/services'
import { noSuchOrder } from '../../orders/orders.ts'
import { nameOf } from '../../pay/payTypes.ts'
import { insist } from '../../server/refusal.ts'
import { dayOf, momentOf, timeIn, writtenTime } from '../../world/calendar.ts'
import { DAYS_TO_USE } from '../../world/catalogue/vouchers.ts'
import { DAY } from '../../world/clock.ts'
import { toCents } from '../../world/money.ts'
import type { World } from '../../world/world.ts'

interface Code extends VoucherCode {
  vouchersCodeId: string
}

/** Vouchers of one kind that somebody ordered at once. */
export interface BoughtVouchers {
  orderTransactionId: string
  orderSn: string
  orderTime: string
  userId: number
  countryCode: string
  voucher: VoucherDetails
  count: number
  walletPayAmount: number
  /** What isn't from the wallet. */
  payAmount: number
  state: 'unpaid' | 'paid' | 'cancelled'
  payType: string
  payTime: string
  /** None before they are paid. */
  codes: Code[]
  /** Such as "2025-06-03 23:59:59". */
  deadline: string
  /** The words in which the order came. */
  sent?: string
}

export interface Wanted {
  userId: number
  voucher: VoucherDetails
  count: number
  payType: string
  walletPayAmount?: number
  sent?: string
}

const noSuchVoucher = { en: 'This voucher is no longer sold', zh: '该代金券已下架' }

/** All vouchers that users have bought. */
export function createVouchers(world: World) {
  const { catalogue, clock } = world
  /** The newest first. */
  const all: BoughtVouchers[] = []
  /** What became of them, by user, the newest first. */
  const uses = new Map<number, VoucherUse[]>()

  const isUsable = (order: BoughtVouchers) =>
    order.state === 'paid' && clock.now() <= momentOf(order.countryCode, order.deadline)
  const isLeft = ({ isRefund, isUsed }: Code) => isUsed === 'N' && isRefund === 'N'
  const usableCodesOf = (order: BoughtVouchers) => (isUsable(order) ? order.codes.filter(isLeft) : [])

  function find(couponId: number) {
    const voucher = catalogue.all.flatMap(({ vouchers }) => vouchers).find((one) => one.couponId === couponId)
    insist(voucher, noSuchVoucher)
    return voucher
  }

  /** Its money is there. */
  function complete(order: BoughtVouchers, payType: string, at: number) {
    const { countryCode, count } = order
    order.state = 'paid'
    order.payType = payType
    order.payTime = writtenTime(countryCode, at)
    order.deadline = `${dayOf(timeIn(countryCode, at + DAYS_TO_USE * DAY))} 23:59:59`
    order.codes = Array.from({ length: count }, () => ({
      vouchersCodeId: String(randomInt(1e7, 1e8)),
      isUsed: 'N',
      isRefund: 'N',
    }))
  }

  function add({ userId, voucher, count, payType, walletPayAmount = 0, sent }: Wanted, at?: number) {
    const { countryCode } = catalogue.byId(voucher.restaurantId)!.record
    const order: BoughtVouchers = {
      ...world.orders.nextNames(countryCode, at),
      userId,
      countryCode,
      voucher,
      count,
      payType,
      walletPayAmount,
      sent,
      payAmount: toCents(voucher.saleAmount * count - walletPayAmount),
      state: 'unpaid',
      payTime: '',
      codes: [],
      deadline: '',
    }
    all.unshift(order)
    return order
  }

  function cancel(order: BoughtVouchers) {
    if (order.state !== 'unpaid') return
    order.state = 'cancelled'
    const { countryCode, orderTransactionId: outTradeNo, userId, walletPayAmount } = order
    world.wallets.in(countryCode, userId)?.receive(walletPayAmount, 'refund', { outTradeNo })
    const debt = world.debts.all.get(outTradeNo)
    if (debt) world.debts.cancel(debt)
    world.sockets.push(userId)
  }

  const usesOf = (userId: number) => uses.get(userId) ?? []

  /** The user has used some, or given them back. What money that brings, somebody else sees to. */
  function partWith(order: BoughtVouchers, codes: Code[], issueType: VoucherUse['issueType'], at = clock.now()) {
    if (!codes.length) return
    for (const code of codes) code[issueType === 'USE' ? 'isUsed' : 'isRefund'] = 'Y'
    const {
      countryCode,
      userId,
      voucher: { vouchersName },
    } = order
    const use = { vouchersName, issueType, vouchersCount: codes.length, useTime: writtenTime(countryCode, at) }
    uses.set(userId, [use, ...usesOf(userId)])
    world.sockets.push(userId)
  }

  const everyOf = (userId: number) => all.filter((order) => order.userId === userId)

  return {
    all,
    find,
    everyOf,
    usableCodesOf,
    usesOf,
    insistOwn(userId: number, id?: string) {
      const order = everyOf(userId).find(({ orderTransactionId }) => orderTransactionId === id)
      insist(order, noSuchOrder)
      return order
    },
    /** How many of a kind somebody has bought in all. Those that came to nothing don't count. */
    boughtBy: (userId: number, couponId: number) =>
      everyOf(userId).reduce(
        (sum, { count, state, voucher }) => sum + (voucher.couponId === couponId && state !== 'cancelled' ? count : 0),
        0,
      ),

    /** Somebody buys some. What the wallet doesn't pay is still to be paid. */
    buy(wanted: Wanted) {
      const order = add(wanted)
      const { countryCode, orderSn, orderTransactionId, payAmount, userId, voucher, walletPayAmount } = order
      world.wallets.in(countryCode, userId)?.pay(walletPayAmount, 'vouchers_order', { outTradeNo: orderTransactionId })
      if (!payAmount) {
        complete(order, 'WALLET_PAY', clock.now())
        return order
      }
      world.debts.open({
        orderTransactionId,
        orderSn,
        userId,
        countryCode,
        orderType: 'voucher',
        amount: payAmount,
        currencySign: voucher.currencySign,
        settle: (payType) => complete(order, payType, clock.now()),
        drop: () => cancel(order),
      })
      return order
    },
    /** Some that were bought and paid at a moment of the past. */
    hadBought(wanted: Wanted, at: number) {
      const order = add(wanted, at)
      complete(order, wanted.payType, at)
      return order
    },
    cancel,
    partWith,
    use: (order: BoughtVouchers, codes: Code[]) => partWith(order, codes, 'USE'),
    /** What was paid for them goes to the wallet. */
    refund(order: BoughtVouchers, codes: Code[]) {
      const { countryCode, orderTransactionId, userId, voucher } = order
      world.wallets.in(countryCode, userId)?.receive(toCents(voucher.saleAmount * codes.length), 'refund', {
        outTradeNo: orderTransactionId,
        remark: voucher.vouchersName,
        canRequestRefund: true,
      })
      partWith(order, codes, 'REFUND')
    },

    statusOf(order: BoughtVouchers): VoucherOrder['couponStatus'] {
      const { codes, state } = order
      if (state === 'unpaid') return 'TOPAY'
      if (state === 'cancelled') return 'CANCELLED'
      if (usableCodesOf(order).length) return 'TOUSE'
      if (codes.some(isLeft)) return 'EXPIRED'
      return codes.every(({ isRefund }) => isRefund === 'Y') ? 'REFUND' : 'USED'
    },
    payMethodOf: ({ payType, state }: BoughtVouchers) => (state === 'paid' ? nameOf(payType) : ''),
  }
}
