import type { MemberCardType } from '@/app/memberCards'
import type { MembershipOrder } from '@/app/orders'
import { definePage } from '@/kit/pages'

interface MembershipQuery {
  /** Shows these plans first. */
  memberCardType?: MemberCardType
  /** "share": the card was shared. */
  FromPage?: string
  /** Opens the plans at once, after a sign-in. */
  loginSucess?: 'Y'
  /** Says that the user has bought a plan. */
  showSuccessDialog?: 'true'
}
export const membershipPage = definePage<MembershipQuery>({
  path: 'user/pages/vip/index',
  title: 'app.membership',
  ownBar: true,
  refresh: true,
  load: () => import('./card/MembershipPage.vue'),
})
/** Signs a visitor in on the way to the plans. Its opener may say which. */
export const membershipSignInPage = definePage<{}, true, Pick<MembershipQuery, 'FromPage' | 'memberCardType'>>({
  path: 'user/pages/vip/login',
  title: 'memberCard.deliveryInfo',
  bar: 'plain',
  load: () => import('./signIn/MemberSignInPage.vue'),
})
export const membershipGuidePage = definePage({
  path: 'user/pages/vip/guide',
  title: 'memberCard.toLearn',
  ownBar: true,
  load: () => import('./welcome/GuidePage.vue'),
})
export const membershipBenefitsPage = definePage({
  path: 'user/pages/vip/benefits-term',
  title: 'memberCard.rightsDesc',
  bar: 'plain',
  load: () => import('./terms/BenefitsStatementPage.vue'),
})
export const membershipTermsPage = definePage({
  path: 'user/pages/vip/subscribe-term',
  title: 'memberCard.termAndRule',
  bar: 'plain',
  load: () => import('./terms/SubscriptionTermsPage.vue'),
})
/**
 * A list hands over the order as it has it, with facts that no other service tells. Older links have the whole order in
 * `orderInfo`, as JSON.
 */
export const membershipOrderDetailPage = definePage<
  { orderTransactionId?: number | string; orderInfo?: string },
  void,
  MembershipOrder
>({
  path: 'user/pages/vip/order-detail',
  title: 'order.detail',
  refresh: true,
  keepsState: true,
  load: () => import('./order/MembershipOrderPage.vue'),
})

/** An older page of plans. `change` "2" or "unuse" shows the second card first. */
export const twoCardMembershipPage = definePage<MembershipQuery & { change?: '1' | '2' | 'use' | 'unuse' }>({
  path: 'user/pages/vip/newIndex',
  title: 'app.membership',
  ownBar: true,
  refresh: true,
  load: () => import('./card/MembershipPage.vue'),
})
export const membershipSuccessPage = definePage({
  path: 'user/pages/vip/pay-success',
  title: 'memberCard.memberCardName',
  bar: 'plain',
  load: () => import('./welcome/MembershipSuccessPage.vue'),
})
export const legacyMembershipPage = definePage({
  path: 'user/pages/vip/confirm',
  title: 'memberCard.memberCardName',
  bar: 'plain',
  refresh: true,
  load: () => import('./purchase/legacy/LegacyMembershipPage.vue'),
})
export const legacyMemberCardPage = definePage<{ showSuccessDialog?: 'true' }>({
  path: 'user/pages/vip/cardDetail',
  title: 'app.membership',
  ownBar: true,
  refresh: true,
  load: () => import('./card/MembershipPage.vue'),
})

interface DealQuery {
  memberCardType: MemberCardType
  isUsed?: boolean
  /** The user isn't a member. */
  pageFrom?: 'memberCardIndex'
}
interface VoucherQuery extends DealQuery {
  voucherId: number | string
  couponType?: string
}
export const memberVoucherPage = definePage<VoucherQuery>({
  path: 'user/pages/vip/useCoupon',
  title: 'cardDetail.Checkthecouponcode',
  bar: 'plain',
  needs: { voucherId: 'memberDeals.unknown' },
  load: () => import('./deals/voucher/MemberVoucherPage.vue'),
})
/** The deals of a partner's restaurant for members. */
export const partnerDealsPage = definePage<
  DealQuery & { resId: number | string; resName: string; voucherId?: number | string }
>({
  path: 'user/pages/vip/zavozid',
  title: 'cardDetail.Checkthecouponcode',
  bar: 'plain',
  needs: { resId: 'memberDeals.unknown' },
  load: () => import('./deals/voucher/PartnerDealsPage.vue'),
})
/** `saves`: about how much the deal saves, in the restaurant's currency. */
export const redeemPartnerDealPage = definePage<VoucherQuery, void, { saves: number; currency: string }>({
  path: 'user/pages/vip/redeem',
  title: 'cardDetail.Checkthecouponcode',
  bar: 'plain',
  keepsState: true,
  needs: { voucherId: 'memberDeals.unknown' },
  load: () => import('./deals/voucher/RedeemDealPage.vue'),
})

/** `avid` names a card: 1 for Singapore, 4 for Malaysia. Without it, the page shows the one of the user's country. */
export const foodieCardPage = definePage<{ avid?: number | string }>({
  path: 'child/pages/monthlyCard/detail',
  title: 'foodCard.title',
  bar: 'plain',
  refresh: true,
  load: () => import('./foodieCard/FoodieCardPage.vue'),
})
export const newFoodieCardPage = definePage<{ avid?: number | string }>({
  path: 'child/pages/monthlyCard/foodManiaCard',
  title: '',
  bar: 'plain',
  refresh: true,
  load: () => import('./foodieCard/NewFoodieCardPage.vue'),
})
/** Older links name the card by `cardId`. They also say its name and price, but only the services know those. */
export const buyFoodieCardPage = definePage<{ avid?: number | string; cardId?: number | string }>({
  path: 'child/pages/monthlyCard/placeOrder',
  title: 'order.buy',
  bar: 'plain',
  refresh: true,
  load: () => import('./foodieCard/purchase/BuyFoodieCardPage.vue'),
})

export const memberZonePage = definePage({
  path: 'child/pages/vip/index',
  title: 'vip.title',
  load: () => import('./levels/MemberZonePage.vue'),
})
export const doubleElevenMemberZonePage = definePage({
  path: 'child/pages/vip/1111',
  title: 'vip.title',
  load: () => import('./levels/DoubleElevenZonePage.vue'),
})
export const memberLevelsPage = definePage({
  path: 'pages/my-information/vip/vipDetail',
  title: 'titles.memberLevels',
  load: () => import('./levels/MemberLevelsPage.vue'),
})
/** `svip` "Y": the user's status renews itself. The page shows what the services say of it. */
export const svipPage = definePage<{ svip?: string | number }>({
  path: 'pages/my-information/svip/sVipDetail',
  title: '',
  load: () => import('./svip/SvipPage.vue'),
})

export const inviteFriendsPage = definePage({
  path: 'child/pages/vip/pullNew/pullNew',
  title: 'titles.inviteFriends',
  ownBar: true,
  load: () => import('./invite/InvitePage.vue'),
})
export const inviteRulesPage = definePage({
  path: 'child/pages/vip/pullNew/rules',
  title: 'titles.legacyInviteRules',
  load: () => import('./invite/InviteRulesPage.vue'),
})
export const doubleElevenInvitePage = definePage({
  path: 'child/pages/vip/share2',
  title: 'titles.legacyInvite',
  bar: { background: '#c8381f', text: 'white' },
  load: () => import('./invite/LegacyInvitePage.vue'),
})
export const legacyInvitePage = definePage({
  path: 'child/pages/vip/share',
  title: 'titles.legacyInvite',
  load: () => import('./invite/LegacyInvitePage.vue'),
})
export const legacyInviteRulesPage = definePage({
  path: 'child/pages/vip/sharedetail',
  title: 'titles.legacyInviteRules',
  bar: 'plain',
  load: () => import('./invite/LegacyInviteRulesPage.vue'),
})
