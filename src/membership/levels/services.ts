import type { AdBanner } from '@/app/ads'
import type { Place } from '@/app/place'
import { needsData } from '@/app/services/answers'
import { endpoint, listEndpoint } from '@/app/services/http'
import { oncePerIntent } from '@/app/services/oncePerIntent'
import { restaurantNumbers, type Flag, type ListedRestaurant } from '@/app/shops'
import { cardNumbers, type MallCard } from '@/mall/home/services'

/** A voucher that members can claim this month. */
export interface MemberVoucher {
  promotionId: number
  name: string
  amount: number
  /** "N": not claimed yet. */
  obtained: Flag
}

interface MonthlyVouchers {
  redPackages?: MemberVoucher[]
  /** Its type goes along with every claim. */
  activity?: { activityType: string }
}
export const getMonthlyVouchers = endpoint<{ userId: number; locale: string }, MonthlyVouchers | undefined>({
  base: 'hbAddress',
  get: 'activity/member/voucher',
  numbers: ['amount', 'promotionId'],
  quiet: true,
})

interface Result {
  /** "false" or `false`: it was refused, and the message says why. */
  success?: boolean | string
  message?: string
}
export const isDone = (result: Result | undefined) => String(result?.success) !== 'false'

/** `voucherId` is the voucher's `promotionId`. */
export const claimVoucher = endpoint<{ userId: number; voucherId: number; activityType: string }, Result | undefined>({
  base: 'hbAddress',
  get: 'onlinevoucher/claim',
  quiet: true,
  loading: 'utran.a3',
})

/** The restaurants and the shops of the mall where members pay less. */
export interface MemberPromotions {
  restaurantList?: ListedRestaurant[]
  shopList?: MallCard[]
}
export const getMemberPromotions = endpoint<
  { userId: number; locale: string; countryCode: string; markers: Partial<Place> },
  MemberPromotions | undefined
>({
  base: 'restaurantAddress',
  get: 'restaurant/shop/with/memberpromotion/1111',
  numbers: [...restaurantNumbers, ...cardNumbers],
  quiet: true,
})

export const getMemberBanners = listEndpoint<{ userId: number; locale: string }, AdBanner>({
  base: 'restaurantAddress',
  get: 'common/ad/member',
  quiet: true,
})

export const getCampaignStatus = endpoint<{ locale: string }, { activityStatus: Flag } | undefined>({
  base: 'restaurantAddress',
  get: 'activity/getActivityStatus',
  quiet: true,
})

/** A level of membership. `memberDesc` is JSON: see `readDescription`. */
export interface MemberLevel {
  memberLevelName: string
  memberDesc: string
}
export const getMemberLevels = listEndpoint<{}, MemberLevel>({
  base: 'apiAddress',
  get: 'member/memberlevel/list',
  quiet: true,
})

interface SvipOffer {
  /** What a month costs. */
  pointValue: number
  memberDesc: string
}
export const getSvipOffer = needsData(
  endpoint<{}, SvipOffer>({ base: 'apiAddress', get: 'member/svip/info', numbers: ['pointValue'], quiet: true }),
)

/** Pays a month from the wallet. The services know the price. */
export const buySvip = oncePerIntent<{ userId: number }, Result | undefined>({
  base: 'apiAddress',
  get: 'member/svip/buy',
  quiet: true,
  loading: 'common.waiting',
})

export const cancelSvipRenewal = endpoint<{ userId: number }>({
  base: 'apiAddress',
  get: 'member/cancel/continuous/booking',
  quiet: true,
  loading: 'common.waiting',
})
