import type { BillCycle, MemberCardType } from '@/app/memberCards'
import type { PartnerCard, Plan } from '@/membership/services'

/** The paid cards that are on sale in a country. */
export function cardKindsByCountry(): Record<string, MemberCardType[]> {
  return {
    SG: ['memberCard', 'redazavUnionCard', 'exchangeUnionCard'],
    MY: ['memberCard', 'redazavUnionCard'],
    VN: ['redazavUnionCard'],
    CN: ['exchangeUnionCard'],
  }
}

interface Price {
  /** The price of the first month of a subscription. */
  firstPrice?: number
  price: number
  originPrice: number
}

/** What a membership costs, in the country's currency. */
export const cardPrices: Partial<Record<string, Record<BillCycle, Price>>> = {
  SG: {
    monthly: { firstPrice: 0.99, price: 5.99, originPrice: 9.99 },
    oneTimeForMonth: { price: 7.99, originPrice: 9.99 },
    oneTimeForYear: { price: 59.9, originPrice: 119.9 },
  },
  MY: {
    monthly: { firstPrice: 1, price: 12.9, originPrice: 19.9 },
    oneTimeForMonth: { price: 15.9, originPrice: 19.9 },
    oneTimeForYear: { price: 129, originPrice: 238.8 },
  },
  VN: {
    monthly: { firstPrice: 9000, price: 49_000, originPrice: 79_000 },
    oneTimeForMonth: { price: 59_000, originPrice: 79_000 },
    oneTimeForYear: { price: 490_000, originPrice: 948_000 },
  },
}

/**
 * The plans of a country. The app puts the second one first if cards can be charged, and leaves it out if not, so that is
 * the subscription.
 */
export function plansIn(countryCode: string, isFirst: boolean): Plan[] {
  const prices = cardPrices[countryCode]
  if (!prices) return []
  const { monthly, oneTimeForMonth, oneTimeForYear } = prices
  return [
    { billCycle: 'oneTimeForMonth', price: oneTimeForMonth.price },
    { billCycle: 'monthly', price: monthly.price, firstlyPrice: isFirst ? monthly.firstPrice : undefined },
    {
      billCycle: 'oneTimeForYear',
      price: oneTimeForYear.price,
      save: Math.round(100 - (100 * oneTimeForYear.price) / (12 * monthly.price)) / 100,
    },
  ]
}

/** Cards of partners, which can be bought together with a membership. */
export const partnerCards: PartnerCard[] = [
  { cardId: 1, cardName: '泡泡街奶茶卡', cardNameEn: 'Bubble Row tea', salePrice: 3.3 },
  { cardId: 2, cardName: '早起豆浆卡', cardNameEn: 'Early Bird soy milk', salePrice: 2.2 },
  { cardId: 3, cardName: '深夜面馆卡', cardNameEn: 'Midnight Noodles', salePrice: 4.5 },
  { cardId: 4, cardName: '饭后散步卡', cardNameEn: 'A Walk After Dinner', salePrice: 0.5 },
]
