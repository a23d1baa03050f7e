import type { Text } from '../../server/language.ts'
import { restaurants } from '../../world/catalogue/known.ts'
import { feeIn, rounded } from '../money.ts'

interface Code {
  /** In Singapore dollars, or a part of the dishes. */
  off: number | `${number}%`
  /** The amount from which it holds, in Singapore dollars. */
  from?: number
  restaurant?: number
  isOver?: true
  says: Text
}

/** Codes that people can try. Each works once for everybody. */
const codes: Record<string, Code> = {
  NOODLES5: { off: 5, from: 20, says: { en: '$5 off from $20', zh: '满$20减$5' } },
  TENTH: { off: '10%', says: { en: '10% off', zh: '九折' } },
  FEAST50: { off: 50, says: { en: '$50 off: more than most dinners cost', zh: '立减$50，一顿饭都用不完' } },
  CLOUDHILL: {
    off: 8, from: 30, restaurant: restaurants.cloudHill, says: { en: '$8 off from $30 at Cloud Hill', zh: '云山小馆满$30减$8' },
  },
  LASTYEAR: { off: 5, isOver: true, says: { en: 'Over since New Year', zh: '去年已过期' } },
}

interface Asked { userId: number; code: string; restaurants: number[]; dishes: number; countryCode: string }

/** What codes take off, and who has used them. */
export function createPromotionCodes() {
  const used = new Set<string>()
  const nameOf = (code: string) => code.trim().toUpperCase()
  return {
    all: codes,
    /** What a code takes off the dishes, or why it doesn't. */
    check({ userId, code, restaurants, dishes, countryCode }: Asked): number | Text {
      const known = codes[nameOf(code)]
      if (!known) return { en: 'There is no such code', zh: '优惠码不存在' }
      if (known.isOver) return { en: 'This code has expired', zh: '优惠码已过期' }
      if (used.has(`${userId} ${nameOf(code)}`)) return { en: 'You have used this code already', zh: '您已使用过该优惠码' }
      if (known.restaurant && !restaurants.every((id) => id === known.restaurant)) {
        return { en: 'This code holds for another restaurant', zh: '该优惠码不适用于此餐厅' }
      }
      const from = feeIn(countryCode, known.from ?? 0)
      if (dishes < from) return { en: `This code holds for orders from ${from}`, zh: `订单满${from}可使用该优惠码` }
      return typeof known.off === 'number'
        ? feeIn(countryCode, known.off)
        : rounded((dishes * parseInt(known.off)) / 100, countryCode)
    },
    use: (userId: number, code: string) => used.add(`${userId} ${nameOf(code)}`),
  }
}
