import type { MemberCardType } from '@/app/memberCards'

const byRank: MemberCardType[] = ['memberCard', 'redazavUnionCard', 'exchangeUnionCard']

export interface Cards {
  held: string[]
  offered: string[]
  /** The card of a link that somebody has shared. */
  shared?: string
}

/** The card that a page is about: one that the user has, else the one that was shared, else the first on sale. */
export function cardToShow({ held, offered, shared }: Cards): MemberCardType {
  const onSale = byRank.filter((type) => offered.includes(type))
  return (
    byRank.find((type) => held.includes(type)) ?? onSale.find((type) => type === shared) ?? onSale[0] ?? 'memberCard'
  )
}

/** The two cards that can be bought, the one that the user has first. */
export function cardsSideBySide(cards: Cards): MemberCardType[] {
  const first = cardToShow(cards)
  const both = byRank.slice(0, 2).filter((type) => cards.offered.includes(type) || cards.held.includes(type))
  return both.length === 2 && both.includes(first) ? [first, ...both.filter((type) => type !== first)] : [first]
}

/** The query of the pages. */
export interface CardQuery {
  memberCardType?: string
  FromPage?: string
  change?: string
}

export const sharedCard = ({ memberCardType, FromPage }: CardQuery) =>
  FromPage === 'share' ? memberCardType : undefined

/** `change` says that the user comes from this card, and wants to see the other one. */
export function cardInQuery(query: CardQuery) {
  const { change = '', FromPage, memberCardType } = query
  if (FromPage || !memberCardType) return sharedCard(query)
  if (!['1', '2', 'use', 'unuse'].includes(change)) return memberCardType
  return memberCardType === 'memberCard' ? 'redazavUnionCard' : 'memberCard'
}
