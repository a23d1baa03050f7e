import { definePage } from '@/kit/pages'

const foodieCardBar = { background: '#F99A1C', text: 'black' } as const

export const membershipPage = definePage({ path: 'user/pages/vip/index', ownBar: true })
export const membershipSignInPage = definePage({
  path: 'user/pages/vip/login', title: 'memberCard.deliveryInfo', ownBar: true,
})
export const membershipGuidePage = definePage({ path: 'user/pages/vip/guide', ownBar: true })
export const membershipBenefitsPage = definePage({
  path: 'user/pages/vip/benefits-term', title: 'memberCard.rightsDesc',
})
export const membershipTermsPage = definePage({
  path: 'user/pages/vip/subscribe-term', title: 'memberCard.termAndRule',
})
export const membershipOrderDetailPage = definePage({
  path: 'user/pages/vip/order-detail', title: 'order.detail', ownBar: true,
})

export const twoCardMembershipPage = definePage({ path: 'user/pages/vip/newIndex', ownBar: true })
export const membershipSuccessPage = definePage({ path: 'user/pages/vip/pay-success', ownBar: true })
export const legacyMembershipPage = definePage({
  path: 'user/pages/vip/confirm', title: 'memberCard.memberCardName', ownBar: true,
})
export const legacyMemberCardPage = definePage({ path: 'user/pages/vip/cardDetail', ownBar: true })

export const memberVoucherPage = definePage({
  path: 'user/pages/vip/useCoupon', title: 'cardDetail.Checkthecouponcode',
})
export const partnerDealsPage = definePage({
  path: 'user/pages/vip/zavozid', title: 'cardDetail.Checkthecouponcode', ownBar: true,
})
export const redeemPartnerDealPage = definePage({
  path: 'user/pages/vip/redeem', title: 'cardDetail.Checkthecouponcode', ownBar: true,
})

/** `avid`: the offer of the country. */
export const foodieCardPage = definePage<{ avid?: 1 | 4 }>({
  path: 'child/pages/monthlyCard/detail', title: 'foodCard.title', bar: foodieCardBar, ownBar: true,
})
export const newFoodieCardPage = definePage({
  path: 'child/pages/monthlyCard/foodManiaCard', title: 'foodCard.title', bar: foodieCardBar, ownBar: true,
})
export const buyFoodieCardPage = definePage({
  path: 'child/pages/monthlyCard/placeOrder', title: 'order.buy', bar: foodieCardBar,
})

export const memberZonePage = definePage({ path: 'child/pages/vip/index', title: 'vip.title' })
export const doubleElevenMemberZonePage = definePage({ path: 'child/pages/vip/1111', title: 'vip.title' })
export const memberLevelsPage = definePage({ path: 'pages/my-information/vip/vipDetail', title: 'titles.memberLevels' })
export const svipPage = definePage({ path: 'pages/my-information/svip/sVipDetail', title: '' })

export const inviteFriendsPage = definePage({
  path: 'child/pages/vip/pullNew/pullNew', title: 'titles.inviteFriends', ownBar: true,
})
export const inviteRulesPage = definePage({ path: 'child/pages/vip/pullNew/rules', ownBar: true })
export const doubleElevenInvitePage = definePage({ path: 'child/pages/vip/share2', ownBar: true })
export const legacyInvitePage = definePage({
  path: 'child/pages/vip/share', title: 'titles.legacyInvite', bar: 'plain',
})
export const legacyInviteRulesPage = definePage({
  path: 'child/pages/vip/sharedetail', title: 'titles.legacyInviteRules', bar: 'plain',
})
