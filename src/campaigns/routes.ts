import { definePage } from '@/kit/pages'

const ofNight = { background: '#10293a', text: 'white' } as const
const ofSales = { background: '#c8381f', text: 'white' } as const

/** The current sale, with its flash sale, restaurants and vouchers. Below it the older one of 11 November. */
export const saleHubPage = definePage({
  path: 'child/pages/greatSales/index',
  ownBar: true,
  load: () => import('./hub/HubPage.vue'),
})
export const doubleElevenHubPage = definePage({
  path: 'child/pages/doubleEleven/index',
  title: 'doubleEleven.title',
  ownBar: true,
  load: () => import('./hub/HubPage.vue'),
})

export const flashSalePage = definePage({
  path: 'activity2/pages/seckill/seckill',
  title: 'titles.flashSale',
  ownBar: true,
  refresh: true,
  load: () => import('./flashSale/FlashSalePage.vue'),
})
export const newYearFlashSalePage = definePage({
  path: 'activity2/pages/seckillnewyear/seckillnewyear',
  title: 'titles.newYearFlashSale',
  ownBar: true,
  refresh: true,
  load: () => import('./flashSale/FlashSalePage.vue'),
})

interface FlashProductQuery {
  id: number
  /** The id of its flash sale. */
  activeId: number
  /** 1 upcoming, 2 on sale, 3 ended, 4 sold out. */
  secKillStatu?: 1 | 2 | 3 | 4
  /** "Y" in shared links. */
  isShare?: 'Y'
}
export const flashProductPage = definePage<FlashProductQuery>({
  path: 'child/pages/greatSales/detail',
  title: 'shop.detail',
  bar: ofSales,
  needs: { id: 'flashPurchase.unknown' },
  load: () => import('./flashProduct/FlashProductPage.vue'),
})
export const sharedFlashProductPage = definePage<FlashProductQuery>({
  path: 'child/pages/greatSales/share',
  ownBar: true,
  needs: { id: 'flashPurchase.unknown' },
  load: () => import('./flashProduct/SharedProductPage.vue'),
})
/** `orderList` has what is bought, as JSON: one item of a flash sale. */
export const flashSaleCheckoutPage = definePage<{ orderList: string }>({
  path: 'settlement/pages/seckill/seckill',
  title: 'titles.flashSaleCheckout',
  refresh: true,
  needs: { orderList: 'flashPurchase.unknown' },
  load: () => import('./flashPurchase/FlashCheckoutPage.vue'),
})
export const myFlashItemsPage = definePage({
  path: 'activity/pages/seckill/seckill',
  title: 'my.seckill',
  bar: ofSales,
  load: () => import('./flashItems/FlashItemsPage.vue'),
})

/** Lists of restaurants. `lists/campaigns.ts` says what each of them shows. */
const campaignList = { ownBar: true, load: () => import('./lists/CampaignPage.vue') } as const

export const paymentOfferPage = definePage({
  path: 'activity/pages/activity/activity',
  title: 'activeTitle.newShopCheap',
  ...campaignList,
})
export const qingmingOfferPage = definePage({
  path: 'child/pages/qingming/index',
  title: 'activeTitle.crabs1',
  ...campaignList,
})
export const islandwideDeliveryPage = definePage({
  path: 'marketing/pages/main/index',
  title: 'marketing.title',
  ...campaignList,
})

export const newYearDinnerPage = definePage({
  path: 'activity2/pages/activity/activity',
  title: 'activeTitle.crabs',
  ...campaignList,
})
export const legacyNewYearDinnerPage = definePage({
  path: 'child/pages/newyear/index',
  title: 'titles.newYearDinner',
  ...campaignList,
})
export const newYearOffersPage = definePage({
  path: 'child/pages/newyearactivity/index',
  title: 'titles.newYearOffers',
  bar: 'plain',
  load: () => import('./lists/NewYearOffersPage.vue'),
})
/** Old links lead here. The campaign itself is over. */
export const endedCampaignPage = definePage({
  path: 'child/pages/flashex/index',
  load: () => import('./lists/EndedCampaignPage.vue'),
})

export const midAutumnPage = definePage({
  path: 'festival/pages/midautom/index',
  title: 'midautum.navTitle',
  bar: ofNight,
  load: () => import('./festival/MidAutumnPage.vue'),
})
/** The card is sent along with this order, if there is one. */
export const makeGreetingCardPage = definePage<{ orderTransactionId?: number | string }>({
  path: 'festival/pages/midautom/make-card',
  title: 'titles.makeGreetingCard',
  bar: ofNight,
  load: () => import('./festival/MakeCardPage.vue'),
})
/** Shows a card that the user received. `theme` is the address of its picture. */
export const greetingCardPage = definePage<{ wish: string; theme?: string; transactionId?: number | string }>({
  path: 'festival/pages/midautom/display-card',
  title: '',
  bar: ofNight,
  needs: { wish: 'greetingCard.blank' },
  load: () => import('./festival/GreetingCardPage.vue'),
})
export const mothersDayPage = definePage({
  path: 'child/pages/mothersday/index',
  title: 'titles.mothersDay',
  bar: { background: '#f7b9b4', text: 'black' },
  load: () => import('./mothersDay/MothersDayPage.vue'),
})

export const restaurantPartnerPage = definePage({
  path: 'child/pages/partner/partner',
  title: 'merchantRider.titlepartner',
  load: () => import('./partner/RestaurantPartnerPage.vue'),
})
export const riderPartnerPage = definePage({
  path: 'child/pages/partner/rider',
  title: 'merchantRider.title',
  load: () => import('./partner/RiderPartnerPage.vue'),
})
/** `userId` is the user who invited the rider. */
export const registerRiderPage = definePage<{ userId?: number }>({
  path: 'child/pages/partner/registeredRider',
  title: 'merchantRider.Joinriders',
  load: () => import('./partner/RegisterRiderPage.vue'),
})
export const downloadRiderAppPage = definePage({
  path: 'child/pages/partner/downloadRider',
  title: 'titles.downloadRiderApp',
  load: () => import('./partner/DownloadRiderPage.vue'),
})
export const partnerQuestionnairePage = definePage({
  path: 'child/pages/financial/insuranceQuestionnaire',
  load: () => import('./questionnaire/QuestionnairePage.vue'),
})

/** Shows a web page: `safeLink` directly, `link` through the visit service. */
export const externalLinkPage = definePage<{ safeLink?: string; link?: string }>({
  path: 'child/pages/webview/link',
  fixed: true,
  load: () => import('./ExternalLinkPage.vue'),
})
