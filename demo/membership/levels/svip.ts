import { insist } from '../../server/refusal.ts'
import { notEnough } from '../../wallet/ledger.ts'
import { monthsLater } from '../../world/calendar.ts'
import { feeIn } from '../../world/money.ts'
import type { World } from '../../world/world.ts'

interface Svip {
  /** When it ends. */
  until: number
  /** It is paid again when it ends. */
  renews: boolean
  countryCode: string
}

/** What a month costs. */
export const svipPriceIn = (countryCode: string) => feeIn(countryCode, 8.8)

/** The highest level, which users pay for month by month from their wallets. */
export function createSvip(world: World) {
  const all = new Map<number, Svip>()

  function payMonth(userId: number, countryCode: string, from: number, renews: boolean) {
    const price = svipPriceIn(countryCode)
    const wallet = world.wallets.in(countryCode, userId)
    insist(wallet && wallet.balance >= price, notEnough)
    wallet.pay(price)
    const svip = { until: monthsLater(from, 1), renews, countryCode }
    all.set(userId, svip)
    world.clock.later(svip.until - world.clock.now(), () => end(userId, svip))
  }

  /** Pays the next month if SVIP renews itself and there is enough money. */
  function end(userId: number, svip: Svip) {
    if (all.get(userId) !== svip) return
    try {
      if (svip.renews) payMonth(userId, svip.countryCode, svip.until, true)
    } catch {
      svip.renews = false
    }
    world.sockets.push(userId)
  }

  /** The user's SVIP, if it hasn't ended. */
  function of(userId: number) {
    const svip = all.get(userId)
    return svip && svip.until > world.clock.now() ? svip : undefined
  }

  return {
    of,
    /** Buys a month. It follows the one that is running. */
    buy(userId: number, countryCode: string, renews = false) {
      payMonth(userId, countryCode, of(userId)?.until ?? world.clock.now(), renews)
      world.sockets.push(userId)
    },
    /** Answers whether there was something to cancel. */
    cancelRenewal(userId: number) {
      const svip = of(userId)
      if (!svip?.renews) return false
      svip.renews = false
      world.sockets.push(userId)
      return true
    },
  }
}
