/*
 * Holds the voucher orders of all users and moves them through their states. buy takes the
 * wallet's part and opens a debt for the rest; when the debt is paid, complete creates the codes,
 * and when it expires, cancel gives the wallet's part back. Codes are then used or refunded, and
 * recordUse marks them and adds to the history. Status and usability aren't stored but worked out
 * from the state, the codes and the clock at each call.
 */
import type { VoucherOrder } from '@/app/orders'
import type { VoucherCode, VoucherUse } from '@/wallet/vouchers/services'
import { nameOf } from '../../checkout/pay/payTypes.ts'
import { noSuchOrder } from '../../orders/orders.ts'
import type { WithTexts } from '../../server/language.ts'
import { insist } from '../../server/refusal.ts'
import { dayOf, momentOf, timeIn, writtenTime } from '../../world/calendar.ts'
import { DAYS_TO_USE, type Voucher } from '../../world/catalogue/vouchers.ts'
import { DAY } from '../../world/clock.ts'
import { toCents } from '../../world/money.ts'
import type { World } from '../../world/world.ts'

/**
 * Narrows the id to a string, the form in which orders keep it.
 */
interface Code extends VoucherCode {
  vouchersCodeId: string
}

/** An order for vouchers of one kind. */
export interface BoughtVouchers {
  orderTransactionId: string
  orderSn: string
  orderTime: string
  userId: number
  countryCode: string
  voucher: Voucher
  count: number
  walletPayAmount: number
  /** The part that the wallet doesn't pay. */
  payAmount: number
  /**
   * An order starts as unpaid and leaves that state once, for paid or cancelled.
   */
  state: 'unpaid' | 'paid' | 'cancelled'
  /**
   * First the way to pay that was asked for, then the one that was really used, such as
   * 'WALLET_PAY'.
   */
  payType: string
  payTime: string
  /** Empty until the order is paid. */
  codes: Code[]
  /** Such as "2025-06-03 23:59:59". */
  deadline: string
}

interface VoucherPurchase {
  userId: number
  voucher: Voucher
  count: number
  payType: string
  walletPayAmount?: number
}

const noSuchVoucher = { en: 'This voucher is no longer sold', zh: '该代金券已下架' }

/** Keeps all orders of vouchers. */
export function createVouchers(world: World) {
  // Wallets, debts and sockets are read from world only when a method needs them, so they needn't
  // exist yet at this point.
  const { catalogue, clock } = world
  /** The newest first. */
  const all: BoughtVouchers[] = []
  /** Used and refunded vouchers by user, the newest first. */
  const uses = new Map<number, WithTexts<VoucherUse, 'vouchersName'>[]>()

  // The state is tested first because the deadline is empty until the order is paid.
  const isUsable = (order: BoughtVouchers) =>
    order.state === 'paid' && clock.now() <= momentOf(order.countryCode, order.deadline)
  // Ignores the deadline, which is how statusOf tells expired codes from used ones.
  const isLeft = ({ isRefund, isUsed }: Code) => isUsed === 'N' && isRefund === 'N'
  const usableCodesOf = (order: BoughtVouchers) => (isUsable(order) ? order.codes.filter(isLeft) : [])

  // Voucher 1234, for example, is looked for at restaurant 123. An unknown restaurant and an
  // unknown voucher are refused alike.
  function find(couponId: number) {
    // The number of a voucher begins with that of its restaurant.
    const restaurant = catalogue.byId(Math.floor(couponId / 10))
    const voucher = restaurant?.vouchers.find((one) => one.couponId === couponId)
    insist(voucher, noSuchVoucher)
    return voucher
  }

  /** Marks an order as paid, and creates the codes. */
  function complete(order: BoughtVouchers, payType: string, at: number) {
    const { countryCode, count } = order
    order.state = 'paid'
    order.payType = payType
    order.payTime = writtenTime(countryCode, at)
    // The days count from the payment, not from the order, and the last day is usable to its end
    // by the country's own time.
    order.deadline = `${dayOf(timeIn(countryCode, at + DAYS_TO_USE * DAY))} 23:59:59`
    order.codes = Array.from({ length: count }, () => ({
      vouchersCodeId: String(world.random(1e7, 1e8)),
      isUsed: 'N',
      isRefund: 'N',
    }))
  }

  // Only records the order: taking money, opening a debt and creating codes are left to the
  // callers. For a price of 85 with 40 from the wallet, payAmount is 45.
  function add({ userId, voucher, count, payType, walletPayAmount = 0 }: VoucherPurchase, at?: number) {
    const { countryCode } = catalogue.byId(voucher.restaurantId)!.record
    const order: BoughtVouchers = {
      ...world.orders.nextNames(countryCode, at),
      userId,
      countryCode,
      voucher,
      count,
      payType,
      walletPayAmount,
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
    // Keeps the wallet from being paid back twice, and keeps paid orders from being cancelled.
    if (order.state !== 'unpaid') return
    order.state = 'cancelled'
    const { countryCode, orderTransactionId: outTradeNo, userId, walletPayAmount } = order
    world.wallets.in(countryCode, userId)?.receive(walletPayAmount, 'refund', { outTradeNo })
    const debt = world.debts.all.get(outTradeNo)
    if (debt) world.debts.cancel(debt)
    world.sockets.push(userId)
  }

  const usesOf = (userId: number) => uses.get(userId) ?? []

  /** Marks codes as used or refunded. It moves no money. */
  function recordUse(order: BoughtVouchers, codes: Code[], issueType: VoucherUse['issueType'], at = clock.now()) {
    // An empty list leaves no entry in the history.
    if (!codes.length) return
    for (const code of codes) code[issueType === 'USE' ? 'isUsed' : 'isRefund'] = 'Y'
    const {
      countryCode,
      userId,
      voucher: { vouchersName },
    } = order
    // One call makes one entry, however many codes it covers.
    const use = { vouchersName, issueType, vouchersCount: codes.length, useTime: writtenTime(countryCode, at) }
    // Makes a new list, so one that was handed out before doesn't change.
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
      // Another user's order, an unknown id and a missing id all end in the same refusal.
      const order = everyOf(userId).find(({ orderTransactionId }) => orderTransactionId === id)
      insist(order, noSuchOrder)
      return order
    },
    /** How many vouchers of a kind a user has bought, without cancelled orders. */
    boughtBy: (userId: number, couponId: number) =>
      everyOf(userId).reduce(
        (sum, { count, state, voucher }) => sum + (voucher.couponId === couponId && state !== 'cancelled' ? count : 0),
        0,
      ),

    /** Places an order. The user still has to pay what the wallet doesn't. */
    buy(purchase: VoucherPurchase) {
      const order = add(purchase)
      const { countryCode, orderSn, orderTransactionId, payAmount, userId, voucher, walletPayAmount } = order
      // The wallet pays at once, even while the rest is open. cancel returns this part.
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
        // The clock is read when the payment arrives, so the deadline starts from then.
        onPaid: (payType) => complete(order, payType, clock.now()),
        onExpired: () => cancel(order),
      })
      return order
    },
    /** Adds an order that was paid in the past. */
    addPaid(purchase: VoucherPurchase, at: number) {
      // No wallet and no debt are involved, so balances stay as they are.
      const order = add(purchase, at)
      complete(order, purchase.payType, at)
      return order
    },
    cancel,
    recordUse,
    use: (order: BoughtVouchers, codes: Code[]) => recordUse(order, codes, 'USE'),
    /** The price goes to the wallet. From there, only what the wallet didn't pay can go back to the bank. */
    refund(order: BoughtVouchers, codes: Code[]) {
      // Doesn't check the codes, so callers must pass usable ones of this very order.
      const { countryCode, orderTransactionId, payAmount, userId, voucher } = order
      const wallet = world.wallets.in(countryCode, userId)
      const about = { outTradeNo: orderTransactionId, remark: voucher.vouchersName }
      // Counted before recordUse marks the new codes, or they would be counted twice.
      const refundedBefore = order.codes.filter(({ isRefund }) => isRefund === 'Y').length
      const byBank = (count: number) => Math.min(payAmount, voucher.saleAmount * count)
      // The bank's part is given back first. Two vouchers at 85 with 40 from the wallet leave a
      // payAmount of 130: the first refund counts 85 towards the bank, the second min(130, 170) −
      // 85 = 45, and its other 40 stay in the wallet.
      const toBank = toCents(byBank(refundedBefore + codes.length) - byBank(refundedBefore))
      wallet?.receive(toBank, 'refund', { ...about, canRequestRefund: true })
      wallet?.receive(toCents(voucher.saleAmount * codes.length - toBank), 'refund', about)
      recordUse(order, codes, 'REFUND')
    },

    statusOf(order: BoughtVouchers): VoucherOrder['couponStatus'] {
      const { codes, state } = order
      if (state === 'unpaid') return 'TOPAY'
      if (state === 'cancelled') return 'CANCELLED'
      // The order of the tests matters: unused codes that aren't usable in a paid order can only
      // have expired.
      if (usableCodesOf(order).length) return 'TOUSE'
      if (codes.some(isLeft)) return 'EXPIRED'
      // One used and two refunded codes give 'USED', as 'REFUND' needs every code to be refunded.
      return codes.every(({ isRefund }) => isRefund === 'Y') ? 'REFUND' : 'USED'
    },
    payMethodOf: ({ payType, state }: BoughtVouchers) => (state === 'paid' ? nameOf(payType) : ''),
  }
}
