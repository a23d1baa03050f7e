import type { MemberCardType } from '@/app/memberCards'
import type { PaidKind } from '@/app/orders/handOver'
import { definePage, type PageSpec } from '@/kit/pages'
import type { SavedCard } from './pay/services'
import type { PromotionCodeCheck } from './redPackets/services'

export const cartsPage = definePage({
  path: 'pages/shopcart/shopcart',
  title: 'index.cart',
  load: () => import('./carts/CartsPage.vue'),
})
/** The restaurants of one food street, the first one of the city unless an area is given. */
export const foodStreetPage = definePage<{ areaId?: number }>({
  path: 'pages/combine/index',
  title: 'titles.foodStreet',
  load: () => import('./foodStreet/FoodStreetPage.vue'),
})

export interface CheckoutQuery {
  /** The key of the cart. */
  restaurant: string
  /** For a New Year dinner. */
  isNewYear?: 'Y'
  /** The name of the food street. */
  areaName?: string
  /** Preselects pickup. */
  isgoPick?: boolean
  /** An advantage of picking up, shown while delivery is chosen. */
  selfPickupLabel?: string
  /** The restaurant. */
  id?: number
  /** The order can only be picked up. */
  selfOnly?: 'Y'
  /** The amount from which delivery costs the same on the whole island. */
  startSix?: number
}
export const checkoutPage = definePage<CheckoutQuery>({
  path: 'pages/shopcart/index',
  title: 'cart.title',
  bar: 'plain',
  needs: { restaurant: 'cart.nogoods' },
  load: () => import('./CheckoutPage.vue'),
})
export const foodStreetCheckoutPage = definePage<CheckoutQuery>({
  path: 'pages/shopcart/area',
  title: 'cart.title',
  bar: 'plain',
  needs: { restaurant: 'cart.nogoods' },
  load: () => import('./foodStreet/FoodStreetCheckoutPage.vue'),
})
/** All dishes that a restaurant recommends. They are added to the cart with this key. */
export const recommendedPage = definePage<{ id: number; key: string }>({
  path: 'pages/restaurant/recommend',
  title: 'titles.addOnDishes',
  bar: 'plain',
  background: 'var(--paper)',
  refresh: true,
  needs: { id: 'app.pageUnknown', key: 'app.pageUnknown' },
  load: () => import('./extras/dishes/RecommendedPage.vue'),
})
interface Remarks {
  order: string
  rider: string
}
/** Remarks to the restaurant, and for deliveries (0) to the rider too. */
export const remarksPage = definePage<{ deliveryTypeIndex?: 0 | 1 }, Remarks, Remarks>({
  path: 'pages/shopcart/remarks',
  title: 'cart.remark',
  keepsState: true,
  load: () => import('./extras/RemarksPage.vue'),
})
/** Lets the user type a tip. `usual` is the largest suggested one: far above it, the page asks whether it is meant. */
export const tipPage = definePage<{}, number, { currency: string; usual: number }>({
  path: 'pages/tippingInput/index',
  title: 'titles.tip',
  bar: 'plain',
  keepsState: true,
  load: () => import('./extras/TipPage.vue'),
})
/** A checked promotion code with its discount. It is valid only for the order that it was checked for. */
export interface PromotionCode {
  code: string
  promotionAmount: number
}
/** The order that a promotion code is checked for. */
export type OrderForCode = Omit<PromotionCodeCheck, 'userId' | 'promotionCode'> & {
  countryCode: string
  currency: string
}
export const promotionCodePage = definePage<{}, PromotionCode, OrderForCode>({
  path: 'pages/promotionCodeInput/index',
  title: 'promotionCode.pageTitle',
  bar: 'plain',
  keepsState: true,
  load: () => import('./redPackets/PromotionCodePage.vue'),
})
/** Where friends cut the delivery fee of an order. A scanned code has the id in `scene`. */
export const deliveryFeeBargainPage = definePage<{ id?: number | string; scene?: string; countryCode?: string }>({
  path: 'pages/shopcart/bargain',
  title: 'titles.deliveryFeeBargain',
  bar: 'plain',
  load: () => import('./bargain/DeliveryFeeBargainPage.vue'),
})

/** Pays an unpaid order. */
export const cashierPage = definePage<{ orderTransactionId: number | string }>({
  path: 'pages/shopcart/payment',
  title: 'order.payment',
  bar: 'plain',
  refresh: true,
  load: () => import('./pay/cashier/CashierPage.vue'),
})
export interface UnifiedCashierQuery {
  orderTransactionId: number | string
  /** The order is for a membership. */
  pageFrom?: 'memberCard'
  /** The operator's own membership unless given. */
  memberCardType?: MemberCardType
  /** The order is part of another one and has no detail page. */
  noDetail?: 'Y'
  /** It is a meal that the services keep with the purchases. */
  isMeal?: 'Y'
}
export const unifiedCashierPage = definePage<UnifiedCashierQuery>({
  path: 'child/pages/monthlyCard/payment',
  title: 'order.payment',
  bar: 'plain',
  refresh: true,
  load: () => import('./pay/cashier/UnifiedCashierPage.vue'),
})

/** What is paid for. */
export interface PaidThing {
  orderTransactionId: string
  /** The kind of order, or `topup` for money in the wallet. Usual meals have none. */
  pagefrom?: PaidKind | 'topup'
}
/** A payment, as the address of its page names it. Anybody can write an address, so it says nothing of money. */
export interface PaymentQuery extends PaidThing {
  payType: string
}
/** What the user has to pay, as the services say. */
export interface Bill {
  orderSn: string
  amount: number
  currency: string
}
/** A payment that begins. */
export interface NewPayment extends PaymentQuery, Bill {}
/** What the payment's page gets beside its address, so that it can go on at once. */
export interface PaymentState {
  bill: Bill
  address?: string
  /** The browser has opened the address already. */
  isOpen?: true
  /** A QR code to scan. */
  picture?: string
}
const definePaymentPage = (spec: PageSpec) =>
  definePage<PaymentQuery, void, PaymentState>({ bar: 'plain', keepsState: true, ...spec })

/** A QR code to pay with in other apps. */
export const payNowPage = definePaymentPage({
  path: 'pages/shopcart/paynow',
  title: 'titles.payNow',
  load: () => import('./pay/bankApp/PayNowPage.vue'),
})
export const bankTransferPage = definePaymentPage({
  path: 'pages/shopcart/transfer',
  title: 'cart.payType.bankTrans',
  load: () => import('./pay/bankApp/BankTransferPage.vue'),
})
/** Pages of the bank, inside the app or in the browser. */
export const cardPaymentPage = definePaymentPage({
  path: 'pages/creditcard/creditcard',
  title: 'cart.payType.credit',
  fixed: true,
  load: () => import('./pay/web/WebPaymentPage.vue'),
})
export const pointsPaymentPage = definePaymentPage({
  path: 'pages/creditcard/duduz',
  title: 'titles.pointsPayment',
  fixed: true,
  load: () => import('./pay/web/WebPaymentPage.vue'),
})
export const browserPaymentPage = definePaymentPage({
  path: 'pages/creditcard/revenue',
  title: 'order.payment',
  load: () => import('./pay/web/BrowserPaymentPage.vue'),
})
/** Opens a payment whose address comes from a link. */
export const alipayPage = definePage<{ pay_url: string; pagefrom?: string }>({
  path: 'pages/alipay/index',
  title: 'titles.alipay',
  fixed: true,
  load: () => import('./pay/web/AlipayPage.vue'),
})

/** Lets the user pick a saved bank card. An empty answer means a new card. */
export const savedCardsPage = definePage<{}, Partial<SavedCard>>({
  path: 'pages/creditcard/creditcardlist',
  title: 'titles.cardList',
  refresh: true,
  load: () => import('./pay/cards/SavedCardsPage.vue'),
})
export const netsCardPage = definePage({
  path: 'pages/shopcart/nets',
  title: 'titles.netsCard',
  bar: 'plain',
  load: () => import('./pay/cards/NetsCardPage.vue'),
})

/** For the operator's staff, with an address that they type. */
export const paymentLinkTestPage = definePage<{}, void, { address: string }>({
  path: 'pages/creditcard/test/test',
  title: 'titles.paymentLinkTest',
  fixed: true,
  keepsState: true,
  load: () => import('./pay/staff/WebPageTestPage.vue'),
})
export const alipayTestPage = definePage({
  path: 'payment/pages/testalipay/testalipay',
  title: 'titles.alipayTest',
  load: () => import('./pay/staff/AlipayTestPage.vue'),
})
export const hostedAlipayTestPage = definePage({
  path: 'payment/pages/testalipay/webview',
  title: 'titles.hostedAlipayTest',
  fixed: true,
  load: () => import('./pay/staff/WebPageTestPage.vue'),
})
