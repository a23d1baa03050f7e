import { endpoint } from '@/app/services/http'
import type { Grant } from '@/app/wallet'

/** Something that everybody has to know now. */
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
  /** "store": from the store at `path`; "hot": the app installs it itself. */
  updateType?: 'store' | 'hot' | ''
  path?: string
  versionName?: string
  /** 0: the user may go on without it. */
  isForce?: number | string
  updateLog?: string
}
export const getLastVersion = endpoint<
  { appName: string; platform: string; version: string; versionCode: number; locale: string },
  AppUpdateInfo
>({ base: 'apiAddress', get: 'api/app/getLastVersion', token: 'none', quiet: true })

export interface PromotionBannerDetail {
  /** One picture, or a list of restaurants under one. */
  type: 'imgBanner_popup' | 'listRestaurant_popup'
  adLink: string
  /** CSS of the list. */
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
