import type { UserInfo } from '@/app/session'

const secondBrand = import.meta.env.VITE_SECOND_BRAND_HOST
const boxaroo = import.meta.env.VITE_BOXAROO_HOST
const source = import.meta.env.VITE_BOXAROO_SOURCE ?? ''

/** The web app of the second brand, if the build has its host. */
export const secondBrandHome = secondBrand && `https://${secondBrand}/customer/#/pages/index/index`

/** The home page of the sister product. It gets no token and no contact details of the user. */
export function boxarooHome({ userId, nickName, avatarUrl }: Partial<UserInfo>, host = boxaroo, from = source) {
  if (!host) return
  const user = userId ? `userInfo=${encodeURIComponent(JSON.stringify({ userId, nickName, avatarUrl }))}&` : ''
  return `https://${host}/home?${user}boxarooSource=${encodeURIComponent(from)}`
}
