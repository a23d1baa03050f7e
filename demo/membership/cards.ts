import type { BillCycle, MemberCardPrice, MemberCardType } from '@/app/memberCards'
import { people } from '../world/catalogue/known.ts'

/** The paid cards that are on sale in a country. */
export function cardKindsByCountry(): Record<string, MemberCardType[]> {
  return {
    SG: ['memberCard', 'redazavUnionCard', 'exchangeUnionCard'],
    MY: ['memberCard', 'redazavUnionCard'],
    VN: ['redazavUnionCard'],
    CN: ['exchangeUnionCard'],
  }
}

type Price = Omit<MemberCardPrice, 'first' | 'billCycle'>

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

/** The kinds of cards that each user has bought. */
export const createCardSales = () => new Map<number, MemberCardType[]>([[people.linMei, ['memberCard']]])
