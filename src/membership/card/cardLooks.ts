import type { MemberCardType } from '@/app/memberCards'
import type { PayCode } from '@/checkout/pay/choose/payNames'
import type { MessageKey } from '@/locale'
import { memberPicture, memberPictureByLanguage, memberPictureByLocale, memberPictureToShare } from '../pictures'
import { legacyMemberCardPage, membershipPage, twoCardMembershipPage } from '../routes'
import {
  cardInQuery,
  cardsForMembers,
  cardsSideBySide,
  sharedCard,
  type CardQuery,
  type Cards,
  type SoldCardType,
} from './cardToShow'

/** What differs between the pages of memberships. */
export interface Look {
  /** The card that a link names. */
  linkedCard: (query: CardQuery) => string | undefined
  /** The cards beside each other. */
  cards: (cards: Cards) => SoldCardType[]
  /** The picture of a card. Some countries have their own. */
  picture: (type: MemberCardType, countryCode: string) => string
  /** What a card gives, as a picture. Otherwise the page counts it. */
  benefits?: (type: MemberCardType) => string | undefined
  /** The card can be bought here. */
  sells: boolean
  /** Ways to pay that can't be used here. */
  without: PayCode[]
  /** The order has the user's e-mail address. */
  sendsEmail?: true
  /** Visitors see the delivery vouchers of members, too. */
  showsVouchers?: true
  /** The page lists its own deals, those of the card, instead of all. */
  hasOwnDeals?: true
  /** What friends get with the link. */
  shareTitle: (type: MemberCardType) => MessageKey
  sharePicture: (type: MemberCardType) => string
}

/** The card that a partner sells, too. */
const isCoBranded = (type: MemberCardType) => type === 'redazavUnionCard'
const inCountry = (name: string, countryCode: string) =>
  ['MY', 'VN'].includes(countryCode) ? `${name}-${countryCode}` : name

const looks: Record<string, Look> = {
  [membershipPage.path]: {
    linkedCard: sharedCard,
    cards: cardsForMembers,
    picture: (type) => memberPictureByLocale(isCoBranded(type) ? 'redazav' : 'new-redazav'),
    benefits: (type) => memberPictureByLocale(isCoBranded(type) ? 'redazav-equity' : 'new-redazav-equity'),
    sells: true,
    without: ['NETS'],
    shareTitle: () => 'memberCard.memberCardName4',
    sharePicture: () => memberPictureToShare('new-index-share'),
  },
  [twoCardMembershipPage.path]: {
    linkedCard: cardInQuery,
    cards: cardsSideBySide,
    picture: (type, countryCode) =>
      memberPictureByLocale(isCoBranded(type) ? 'redazav' : inCountry('page-slogin-img', countryCode)),
    benefits: (type) => (isCoBranded(type) ? memberPictureByLocale('redazav-equity') : undefined),
    sells: true,
    without: [],
    sendsEmail: true,
    showsVouchers: true,
    shareTitle: (type) => (isCoBranded(type) ? 'memberCard.memberCardName1' : 'memberCard.memberCardName'),
    sharePicture: (type) => memberPictureToShare(isCoBranded(type) ? 'beyondVorlo' : 'index-share'),
  },
  [legacyMemberCardPage.path]: {
    linkedCard: () => undefined,
    cards: () => ['redazavUnionCard', 'memberCard'],
    picture: (type) => memberPictureByLanguage(isCoBranded(type) ? 'redazavUnionCard' : 'page-slogin-img'),
    sells: false,
    without: [],
    showsVouchers: true,
    hasOwnDeals: true,
    shareTitle: () => 'memberCard.memberCardName',
    sharePicture: () => memberPicture('index-share'),
  },
}

export const lookOf = (path: string) => looks[path]!
