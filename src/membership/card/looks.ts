import type { MemberCardType } from '@/app/memberCards'
import type { MessageKey } from '@/locale'
import { memberPicture, memberPictureInWords, memberPictureWithWords } from '../pictures'
import { legacyMemberCardPage, membershipPage, twoCardMembershipPage } from '../routes'
import { cardAskedFor, cardInForce, cardsSideBySide, sharedCard, type Asked, type Cards } from './cardInForce'

/** What the pages of memberships have different. */
export interface Look {
  /** The card that a link names. */
  asked: (query: Asked) => string | undefined
  /** The cards beside each other. */
  cards: (cards: Cards) => MemberCardType[]
  /** The picture of a card. Some countries have their own. */
  picture: (type: MemberCardType, countryCode: string) => string
  /** What a card gives, as a picture. Otherwise the page counts it. */
  benefits?: (type: MemberCardType) => string | undefined
  /** The card can be bought here. */
  sells: boolean
  /** Ways to pay that can't be used here. */
  without: string[]
  /** The order has the user's e-mail address. */
  sendsEmail?: true
  /** The page lists its own deals, those of the card, instead of all. */
  hasOwnDeals?: true
  /** What friends get. */
  title: (type: MemberCardType) => MessageKey
  shared: (type: MemberCardType) => string
}

const isShared = (type: MemberCardType) => type === 'redazavUnionCard'
const inCountry = (name: string, countryCode: string) =>
  ['MY', 'VN'].includes(countryCode) ? `${name}-${countryCode}` : name

const looks: Record<string, Look> = {
  [membershipPage.path]: {
    asked: sharedCard,
    cards: (cards) => [cardInForce(cards)],
    picture: () => memberPictureInWords('new-redazav'),
    benefits: () => memberPictureInWords('new-redazav-equity'),
    sells: true,
    without: ['NETS'],
    title: () => 'memberCard.memberCardName4',
    shared: () => memberPictureWithWords('new-index-share'),
  },
  [twoCardMembershipPage.path]: {
    asked: cardAskedFor,
    cards: cardsSideBySide,
    picture: (type, countryCode) =>
      memberPictureInWords(isShared(type) ? 'redazav' : inCountry('page-slogin-img', countryCode)),
    benefits: (type) => (isShared(type) ? memberPictureInWords('redazav-equity') : undefined),
    sells: true,
    without: [],
    sendsEmail: true,
    title: (type) => (isShared(type) ? 'memberCard.memberCardName1' : 'memberCard.memberCardName'),
    shared: (type) => memberPictureWithWords(isShared(type) ? 'beyondVorlo' : 'index-share'),
  },
  [legacyMemberCardPage.path]: {
    asked: () => undefined,
    cards: () => ['redazavUnionCard', 'memberCard'],
    picture: (type) => memberPictureWithWords(isShared(type) ? 'redazavUnionCard' : 'page-slogin-img'),
    sells: false,
    without: [],
    hasOwnDeals: true,
    title: () => 'memberCard.memberCardName',
    shared: () => memberPicture('index-share'),
  },
}

export const lookOf = (path: string) => looks[path]!
