import type { MemberCardType } from '@/app/memberCards'

/** The paid cards that are on sale in a country. */
export function cardKindsByCountry(): Record<string, MemberCardType[]> {
  return {
    SG: ['memberCard', 'redazavUnionCard', 'exchangeUnionCard'],
    MY: ['memberCard', 'redazavUnionCard'],
    VN: ['redazavUnionCard'],
    CN: ['exchangeUnionCard'],
    KH: [],
  }
}
