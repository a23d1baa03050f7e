import type { GrantedPacket, PacketChoice, PacketOrder, WalletTransaction } from '@/app/wallet'
import { definePage } from '@/kit/pages'

export const walletPage = definePage({
  path: 'pages/my-wallet/index',
  title: 'my.wallet',
  refresh: true,
  load: () => import('./balance/WalletPage.vue'),
})
/** Each country has a wallet of its own. Unless one is named, it is that of the place. */
export const topUpPage = definePage<{ countryCode?: string }>({
  path: 'pages/my-wallet/recharge',
  title: 'wallet.topup',
  load: () => import('./topUp/TopUpPage.vue'),
})
export const withdrawalPage = definePage({
  path: 'pages/my-wallet/withdraw',
  title: 'titles.withdrawal',
  load: () => import('./withdrawal/WithdrawPage.vue'),
})
export const transactionsPage = definePage({
  path: 'pages/my-wallet/dealDetail',
  title: 'wallet.walletDetail',
  load: () => import('./transactions/TransactionsPage.vue'),
})
export const transactionDetailPage = definePage<{}, void, WalletTransaction>({
  path: 'pages/my-wallet/transaction',
  title: 'deals.title',
  keepsState: true,
  load: () => import('./transactions/TransactionDetailPage.vue'),
})

/** Red packets and vouchers. It opens on the vouchers if `bar` is 2. */
export const redPacketsPage = definePage<{ bar?: 2 }>({
  path: 'pages/coupon/redBagList',
  title: 'my.coupon',
  refresh: true,
  load: () => import('./redPackets/RedPacketsPage.vue'),
})

/** The order of a checkout, and the red packet that it uses so far. */
interface PacketQuestion extends PacketOrder {
  /** Where the order is paid. */
  countryCode?: string
  used?: number
}
export const chooseRedPacketPage = definePage<{}, PacketChoice, PacketQuestion>({
  path: 'pages/coupon/use',
  title: 'wallet.useCoupon',
  bar: 'plain',
  keepsState: true,
  load: () => import('./redPackets/ChooseRedPacketPage.vue'),
})

const redBar = { background: 'var(--price)', text: 'white' } as const

/** For friends of a user who shares the red packet of an order. Takes the user and the order. */
export const sharedRedPacketPage = definePage<{ shareUser: number; shareId: number | string; countryCode?: string }>({
  path: 'child/pages/discount/confShare',
  title: 'titles.sharedRedPacket',
  bar: redBar,
  load: () => import('./claims/SharedRedPacketPage.vue'),
})
/** For friends who are invited to the app. Takes the user who invites them. */
export const welfareRedPacketPage = definePage<{ shareId: number }>({
  path: 'child/pages/discount/vipShare',
  title: 'titles.welfareRedPacket',
  bar: redBar,
  load: () => import('./claims/WelfareRedPacketPage.vue'),
})
/** The red packets of a new user. A `scene` such as "r_101" leads on to that restaurant, "a_1" belongs to a campaign. */
export const newcomerRedPacketsPage = definePage<{ scene?: string }, void, GrantedPacket[]>({
  path: 'child/pages/discount/newbie',
  bar: redBar,
  keepsState: true,
  load: () => import('./claims/NewcomerRedPacketsPage.vue'),
})

/** The restaurants that sell vouchers. */
export const vouchersPage = definePage({
  path: 'child/pages/voucher/index',
  title: 'titles.vouchers',
  bar: 'plain',
  refresh: true,
  load: () => import('./vouchers/sale/VoucherOffersPage.vue'),
})
/** A voucher on sale. Other apps read the id and the name of its restaurant from the address. */
export const voucherDetailPage = definePage<{ id: number; rid?: number; rname?: string }>({
  path: 'child/pages/coupon/couponDetail',
  title: 'couponDetail.title',
  load: () => import('./vouchers/sale/VoucherPage.vue'),
})
export const buyVoucherPage = definePage<{ id: number; rid?: number; rname?: string }>({
  path: 'child/pages/coupon/index',
  title: 'wallet.buyVouchers',
  bar: 'plain',
  load: () => import('./vouchers/sale/BuyVoucherPage.vue'),
})
export const voucherCashierPage = definePage<{ orderTransactionId: number | string }>({
  path: 'child/pages/coupon/payment',
  title: 'order.payment',
  bar: 'plain',
  refresh: true,
  load: () => import('./vouchers/sale/VoucherCashierPage.vue'),
})

export const voucherOrdersPage = definePage({
  path: 'child/pages/coupon/couponList',
  title: 'my.offlineVouchers',
  refresh: true,
  load: () => import('./vouchers/orders/VoucherOrdersPage.vue'),
})
export const voucherOrderDetailPage = definePage<{ orderTransactionId: number | string }>({
  path: 'child/pages/coupon/couponOrderDetail',
  title: 'order.detail',
  load: () => import('./vouchers/orders/VoucherOrderPage.vue'),
})
export const voucherCodesPage = definePage<{ orderTransactionId: number | string; restaurantId?: number }>({
  path: 'child/pages/coupon/checkCouponCode',
  title: 'cardDetail.Checkthecouponcode',
  refresh: true,
  load: () => import('./vouchers/codes/VoucherCodesPage.vue'),
})
export const refundVoucherPage = definePage<{ orderTransactionId: number | string }>({
  path: 'child/pages/coupon/couponRefund',
  title: 'couponDetail.refund',
  load: () => import('./vouchers/codes/RefundCodesPage.vue'),
})
export const voucherHistoryPage = definePage({
  path: 'pages/coupon/vouchers',
  title: 'wallet.voucherDetail',
  load: () => import('./vouchers/own/VoucherHistoryPage.vue'),
})
