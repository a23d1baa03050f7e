/*
 * Describes each campaign with a list of restaurants as one record of texts, pictures and
 * functions, so that shared code can treat them alike. `campaignOn` finds the record by the path
 * of its page; `load` then fetches the shops, and `labels` and `priceOf` turn each into what its
 * card says. The label functions read the language when they are called, so the same shops give
 * other labels after a switch.
 */
import { money } from '@/app/money'
import { mapReply } from '@/app/services/http'
import { piecesOf } from '@/app/shops'
import type { Outcome } from '@/components/list/outcome'
import type { Page } from '@/kit/pages'
import { t, type MessageKey, type Wording } from '@/locale'
import { isChinese } from '../inLanguage'
import {
  islandwideDeliveryPage,
  legacyNewYearDinnerPage,
  newYearDinnerPage,
  paymentOfferPage,
  qingmingOfferPage,
} from '../routes'
import {
  getDinnerShops,
  getIslandwideShops,
  getOfferShops,
  getReunionShops,
  type CampaignDish,
  type CampaignShop,
} from './services'

export interface Campaign {
  page: Page<{}>
  title: MessageKey
  heading: MessageKey
  /** Pictures on the image store, for `inLanguage`. */
  banner: string
  /** The banner has amounts that only hold in Singapore. */
  hasBannerOnlyInSingapore?: true
  sharePicture: string
  shareTitle: MessageKey
  rulesTitle?: MessageKey
  /**
   * Each rule is a message key, followed by its values if the text has gaps to fill.
   */
  rules: Wording[]
  /** The rules only hold in Singapore. */
  hasRulesOnlyInSingapore?: true
  /** Pages count from 1. Campaigns without further pages answer everything on the first one. */
  load: (page: number) => Promise<Outcome<CampaignShop[]>>
  /**
   * Without it, `load` ignores the page number and gives the whole list again, so a second call
   * would repeat the shops.
   */
  isPaged?: true
  labels: (shop: CampaignShop, currency: string) => string[]
  /**
   * What a dish costs on the card. Campaigns differ in whether tax is counted in.
   */
  priceOf: (dish: CampaignDish) => number
  /** Each restaurant is shown with what it says of its food. */
  hasDescriptions?: true
  /**
   * Handed on to the restaurant's page when a card is tapped.
   */
  isNewYear?: 'Y'
  /** The operator wants to know which dinners users look at. */
  reportsTaps?: true
}

/** The short name of every tier. */
const shortNames = ({ promotions = [] }: CampaignShop) =>
  promotions
    .flatMap(({ content = [] }) => content)
    .flatMap(({ name, nameEn, nameShort, nameShortEn }) =>
      piecesOf(isChinese() ? nameShort || name : nameShortEn || nameEn),
    )

/** What is said of the delivery fee: that it is the same on the whole island, and its reductions. */
export function deliveryLabels({ promotions = [] }: CampaignShop, currency: string) {
  // Takes the first tier of the first promotion with this tag. If the promotion or its tiers are
  // missing, `islandwide` is undefined and its label is left out.
  const [islandwide] = promotions.find(({ promotion }) => promotion === 'sixYuanWholeIsland')?.content ?? []
  const reductions = promotions
    .filter(({ promotion }) => promotion === 'reachAmountDeductDeliveryFee')
    .flatMap(({ content = [] }) => content)
    .map(({ nameCustomer, nameCustomerEn }) => (isChinese() ? nameCustomer : nameCustomerEn))
  // Puts the islandwide label first, whatever the order of the promotions. Mapping a missing or
  // empty label to an empty list removes it, so cards get no blank labels.
  return [
    islandwide && t('campaignList.islandwide', { least: money(islandwide.minTargetCustomer, currency) }),
    ...reductions,
  ].flatMap((label) => label || [])
}

/**
 * Unlike `shortNames`, this takes just the first tier of each promotion, and its full name: two
 * promotions with three tiers each give the names of two tiers, not six.
 */
const firstNames = ({ promotions = [] }: CampaignShop) =>
  promotions.flatMap(({ content: [tier] = [] }) => piecesOf(isChinese() ? tier?.name : tier?.nameEn))

/**
 * The price of goods comes first, and even a price of 0 counts, as `??` skips only null and
 * undefined. An entry with neither price gives NaN.
 */
const price = ({ dishPrice, goodsPrice }: CampaignDish) => Number(goodsPrice ?? dishPrice)

/**
 * The campaigns that use these rules differ in their last day alone. The first day is set here, so
 * a change to it reaches all of them.
 */
const paymentRules = (until: string): Wording[] => [
  ['campaignList.payment1', { from: '2022-02-14', until }],
  ['campaignList.payment2'],
  ['campaignList.payment3'],
  ['campaignList.payment4'],
  ['campaignList.payment5'],
  ['campaignList.payment6'],
  ['campaignList.payment7'],
  ['campaignList.interpretation'],
]

/** The restaurants of an offer for a way to pay, page by page. */
const offer = {
  heading: 'campaignList.offers',
  shareTitle: 'activity.actT',
  hasBannerOnlyInSingapore: true,
  hasRulesOnlyInSingapore: true,
  // A reply without a list counts as an empty page, not as a failure.
  load: async (pageNum) =>
    mapReply(await getOfferShops({ pageNum }), (data) => data?.restaurantList ?? []) as Outcome<CampaignShop[]>,
  isPaged: true,
  priceOf: price,
} satisfies Partial<Campaign>

const campaigns = {
  payment: {
    page: paymentOfferPage,
    ...offer,
    title: 'activeTitle.newShopCheap',
    banner: 'resource/activity1/{mian-0509-zh|main-0509-en}.png',
    sharePicture: 'resource/activity1/share-0509{-zh|-en}.png',
    rules: paymentRules('2022-06-30'),
    labels: shortNames,
  },
  qingming: {
    page: qingmingOfferPage,
    ...offer,
    title: 'activeTitle.crabs1',
    banner: 'resource/activity1/act-main{|-en}.png',
    sharePicture: 'resource/activity1/share-2022-2-10{|-en}.png',
    rules: paymentRules('2022-07-31'),
    // These labels come from the one text with commas that the service sends, not from the tiers,
    // so they don't follow the reader's language here.
    labels: ({ promotion }) => piecesOf(promotion?.desc),
  },
  islandwide: {
    page: islandwideDeliveryPage,
    title: 'marketing.title',
    heading: 'campaignList.offers',
    banner: 'resource/6-delivery/main{|-en}.png',
    sharePicture: 'resource/6-delivery/mp-share{|-en}.png',
    shareTitle: 'campaignList.shareIslandwide',
    rules: [
      ['campaignList.marketplace1'],
      ['campaignList.marketplace2'],
      ['campaignList.marketplace3'],
      ['campaignList.marketplace4'],
    ],
    // Takes no page number, as the service answers with the whole list at once.
    load: async () => mapReply(await getIslandwideShops(), (data) => data?.restaurantList ?? []),
    labels: deliveryLabels,
    hasDescriptions: true,
    priceOf: price,
  },
  dinner: {
    page: newYearDinnerPage,
    title: 'activeTitle.crabs',
    heading: 'campaignList.reunion',
    banner: 'resource/local/shop/newYearFan_{zh-CN|en}.png',
    sharePicture: 'resource/local/shop/newFan_{zh-CN|en}.png',
    shareTitle: 'activeTitle.crabs3',
    rulesTitle: 'campaignList.dinnerRules',
    rules: [
      ['campaignList.dinner1'],
      ['campaignList.dinner2'],
      ['campaignList.dinner3'],
      ['campaignList.interpretation'],
    ],
    hasRulesOnlyInSingapore: true,
    load: getDinnerShops,
    labels: firstNames,
    // A dish with a price of 100 and 109 with tax shows 109. Without a price with tax, the usual
    // order of `price` applies.
    priceOf: ({ dishPriceWithTax, ...dish }) => dishPriceWithTax ?? price(dish),
    isNewYear: 'Y',
  },
  /** The older list of New Year dinners. */
  reunion: {
    page: legacyNewYearDinnerPage,
    title: 'titles.newYearDinner',
    heading: 'campaignList.reunion',
    banner: 'resource/newyear-banner1.png',
    sharePicture: 'resource/local/shop/newFan_{zh-CN|en}.png',
    shareTitle: 'activeTitle.crabs3',
    rules: [],
    load: getReunionShops,
    labels: ({ promotion }) => piecesOf(promotion?.desc),
    priceOf: price,
    isNewYear: 'Y',
    reportsTaps: true,
  },
} satisfies Record<string, Campaign>

/**
 * The path has to be that of a campaign's page. For any other, the result is undefined although
 * its type says otherwise, and the caller would break on first use.
 */
export const campaignOn = (path: string): Campaign => Object.values(campaigns).find(({ page }) => page.path === path)!
