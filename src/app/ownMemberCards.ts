import type { BillCycle, MemberCardPrice, MemberCardType } from './memberCards'
import { endpoint } from './services/http'

/** Whether the user has a card of this type, or of any type if none is named. */
export const hasMemberCard = endpoint<{ memberCardType?: MemberCardType }, boolean>({
  base: 'hostName',
  get: 'zazoverevezur/member/card/ordering/check',
  quiet: true,
})

/** The cards that the user has. Several are joined by commas. */
export const getOrderedMemberships = endpoint<{}, { memberCardType?: string; ordering?: boolean } | undefined>({
  base: 'hostName',
  get: 'zazoverevezur/member/card/v2/ordering/check',
  token: 'header',
  quiet: true,
})

export const getMemberCardPrice = endpoint<{ billCycle: BillCycle; memberCardType?: MemberCardType }, MemberCardPrice>({
  base: 'hostName',
  get: 'zazoverevezur/member/card/getPriceInfo',
  numbers: ['firstPrice', 'originPrice', 'price'],
  loading: 'common.loading',
})
