import { definePage } from '@/kit/pages'

export const cartsPage = definePage({ path: 'pages/shopcart/shopcart', title: 'index.cart' })
export const foodStreetPage = definePage({ path: 'pages/combine/index', title: 'titles.foodStreet' })

export interface CheckoutQuery {
  /** The key of the cart. */
  restaurant: string
  /** For a New Year dinner. */
  isNewYear?: 'Y'
  /** The name of the food street. */
  areaName?: string
  /** Begins with pickup. */
  isgoPick?: boolean
  /** Says something of pickup while delivery is chosen. */
  selfPickupLabel?: string
  /** The restaurant, to go back to. */
  id?: number
  /** The order can only be picked up. */
  selfOnly?: 'Y'
  /** The amount from which delivery costs the same on the whole island. */
  startSix?: number
}

export const checkoutPage = definePage<CheckoutQuery>({
  path: 'pages/shopcart/index', title: 'cart.title', bar: 'plain',
})
export const foodStreetCheckoutPage = definePage<CheckoutQuery>({
  path: 'pages/shopcart/area', title: 'cart.title', bar: 'plain',
})
export const remarksPage = definePage({ path: 'pages/shopcart/remarks', title: 'cart.remark' })
export const tipPage = definePage({ path: 'pages/tippingInput/index', title: 'titles.tip', bar: 'plain' })
export const promotionCodePage = definePage({
  path: 'pages/promotionCodeInput/index', title: 'promotionCode.pageTitle', bar: 'plain',
})
export const deliveryFeeBargainPage = definePage({
  path: 'pages/shopcart/bargain', title: 'titles.deliveryFeeBargain', bar: 'plain',
})

export const cashierPage = definePage({ path: 'pages/shopcart/payment', title: 'order.payment' })
export const unifiedCashierPage = definePage({ path: 'child/pages/monthlyCard/payment', title: 'order.payment' })

export const payNowPage = definePage({ path: 'pages/shopcart/paynow', title: 'titles.payNow', ownBar: true })
export const bankTransferPage = definePage({ path: 'pages/shopcart/transfer', title: 'titles.bankTransfer' })
export const cardPaymentPage = definePage({ path: 'pages/creditcard/creditcard', title: 'cart.payType.credit' })
export const pointsPaymentPage = definePage({ path: 'pages/creditcard/duduz', title: 'titles.pointsPayment' })
export const alipayPage = definePage({ path: 'pages/alipay/index', title: 'titles.alipay' })
export const browserPaymentPage = definePage({ path: 'pages/creditcard/revenue', title: 'common.waiting' })

export const savedCardsPage = definePage({ path: 'pages/creditcard/creditcardlist', title: 'titles.cardList' })
export const netsCardPage = definePage({ path: 'pages/shopcart/nets', title: 'titles.netsCard' })

export const paymentLinkTestPage = definePage({ path: 'pages/creditcard/test/test', title: 'titles.paymentLinkTest' })
export const alipayTestPage = definePage({ path: 'payment/pages/testalipay/testalipay', title: 'titles.alipayTest' })
export const hostedAlipayTestPage = definePage({
  path: 'payment/pages/testalipay/webview', title: 'titles.hostedAlipayTest',
})
