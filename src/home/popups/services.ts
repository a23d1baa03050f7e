import { endpoint } from '@/app/services/http'
import type { Grant } from '@/app/wallet'

export interface UrgentNotice {
  notification: string
  notificationImage: string
}
export const getUrgentNotice = endpoint<{ locale: string }, UrgentNotice>({
  base: 'apiAddress',
  get: 'common/notification',
  quiet: true,
})

export const obtainRedPackets = endpoint<
  { userId: number; locale: string; platform: string; countryCode: string },
  Grant & { obtainVouchers?: object[]; restaurantPromotionList?: object[] }
>({ base: 'hbAddress', get: 'promotion/redpackage/obtain/v2', quiet: true })

export interface AppUpdateInfo {
  /** "store": installed from the app store at `path`. "hot": installed by the app itself. */
  updateType?: 'store' | 'hot' | ''
  path?: string
  versionName?: string
  /** 0 if the user may skip it. */
  isForce?: number | string
  updateLog?: string
}
export const getLastVersion = endpoint<
  { appName: string; platform: string; version: string; versionCode: number; locale: string },
  AppUpdateInfo
>({ base: 'apiAddress', get: 'api/app/getLastVersion', token: 'none', quiet: true })

export interface PromotionBannerDetail {
  /** A picture, or a picture with a list of restaurants below. */
  type: 'imgBanner_popup' | 'listRestaurant_popup'
  adLink: string
  /** CSS for the list. */
  bannerStyle: string
  /** A full address, or a path on the image store. */
  bannerUrl: string
  restaurantList?: { restaurantId: number; restaurantName: string; imgBrand: string; promotionDesc: string[] }[]
}
export const getPromotion = endpoint<{}, PromotionBannerDetail>({
  base: 'restaurantAddress',
  get: 'promotionActivity/getPromotionActivityBannerDetail',
  quiet: true,
})
