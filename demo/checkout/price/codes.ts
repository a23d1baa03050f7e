/*
 * Works out what a promotion code takes off an order, and remembers who has used which. Asking for
 * the worth only checks and calculates; the code counts as used after a separate call, which can
 * be taken back.
 */
import { insist } from '../../server/refusal.ts'
import { restaurants } from '../../world/catalogue/known.ts'
import { feeIn, rounded } from '../../world/money.ts'

interface Code {
  /** In Singapore dollars, like all amounts here, or as a part of the dishes. */
  off: number | `${number}%`
  from?: number
  restaurant?: number
  isOver?: true
}

/**
 * The keys have to be in capitals, because codes are trimmed and capitalised before they are
 * looked up.
 */
const codes: Record<string, Code> = {
  NOODLES5: { off: 5, from: 20 },
  TENTH: { off: '10%' },
  CLOUDHILL: { off: 8, from: 30, restaurant: restaurants.cloudHill },
  // Worth more than most orders.
  FEAST: { off: 50 },
  LASTYEAR: { off: 5, isOver: true },
}

interface Order {
  userId: number
  restaurants: number[]
  ordered: number
  countryCode: string
}

/** Promotion codes. Every user can use each of them once. */
export function createPromotionCodes() {
  const used = new Set<string>()
  const nameOf = (code: string) => code.trim().toUpperCase()
  // User and code together form the key, so one user's use doesn't block another's.
  const useOf = (code: string, userId: number) => `${userId} ${nameOf(code)}`
  return {
    codes,
    /** The amount that a code takes off. */
    worth(code: string, { userId, restaurants, ordered, countryCode }: Order) {
      // An unknown code gives an empty object, so "off" is undefined and the next check refuses
      // it.
      const { off, from = 0, restaurant, isOver } = codes[nameOf(code)] ?? {}
      const least = feeIn(countryCode, from)
      insist(off, { en: "This promo code isn't valid", zh: '优惠码不存在' })
      insist(!isOver, { en: 'This code has expired', zh: '优惠码已过期' })
      insist(!used.has(useOf(code, userId)), { en: 'You have already used this code', zh: '您已使用过该优惠码' })
      insist(!restaurant || restaurants.every((id) => Number(id) === restaurant), {
        en: 'This code is for another restaurant',
        zh: '该优惠码不适用于此餐厅',
      })
      insist(ordered >= least, { en: `This code is for orders from ${least}`, zh: `订单满${least}可用` })
      // For TENTH, parseFloat reads 10 from "10%", so 34.5 gives 3.45 before rounding for the
      // country.
      return typeof off === 'number' ? feeIn(countryCode, off) : rounded((ordered * parseFloat(off)) / 100, countryCode)
    },
    use: (code: string, userId: number) => used.add(useOf(code, userId)),
    giveBack: (code: string, userId: number) => used.delete(useOf(code, userId)),
  }
}
