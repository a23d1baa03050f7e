export type CardKind = 'memberCard' | 'redazavUnionCard' | 'exchangeUnionCard'

/** The paid cards that are on sale in a country. */
export function cardKindsByCountry(): Record<string, CardKind[]> {
  return {
    SG: ['memberCard', 'redazavUnionCard', 'exchangeUnionCard'],
    MY: ['memberCard', 'redazavUnionCard'],
    VN: ['redazavUnionCard'],
    CN: ['exchangeUnionCard'],
    KH: [],
  }
}
