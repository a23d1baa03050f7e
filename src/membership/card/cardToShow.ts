import type { MemberCardType } from '@/app/memberCards'

/** A card that can be bought. A month for an invitation code is a month of the membership itself. */
export type SoldCardType = Exclude<MemberCardType, 'exchangeUnionCard'>

const byRank: SoldCardType[] = ['memberCard', 'redazavUnionCard']

export interface Cards {
  held: string[]
  offered: string[]
  /** The card of a link that somebody has shared. */
  shared?: string
}

/** Users with a month for a code get the next one for a code, too. Some countries have nothing else. */
export function isRedeemed({ held, offered }: Cards) {
  const [first, ...others] = held.length ? held : offered
  return first === 'exchangeUnionCard' && !others.length
}

/** The card that a page is about: one that the user has, else the one that was shared, else the first on sale. */
export function cardToShow(cards: Cards): SoldCardType {
  const { held, offered, shared } = cards
  if (isRedeemed(cards)) return 'memberCard'
  const onSale = byRank.filter((type) => offered.includes(type))
  return (
    byRank.find((type) => held.includes(type)) ?? onSale.find((type) => type === shared) ?? onSale[0] ?? 'memberCard'
  )
}

/** The two cards that can be bought, the one that the user has first. */
export function cardsSideBySide(cards: Cards): SoldCardType[] {
  const first = cardToShow(cards)
  const both = byRank.filter((type) => cards.offered.includes(type) || cards.held.includes(type))
  return both.length === 2 ? [first, ...both.filter((type) => type !== first)] : [first]
}

/** One card. Those who only have the partner's can buy the membership beside it. */
export function cardsForMembers(cards: Cards) {
  const first = cardToShow(cards)
  return first === 'redazavUnionCard' && cards.held.includes(first) ? cardsSideBySide(cards) : [first]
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
