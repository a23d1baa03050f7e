import type { UserInfo } from '@/app/session'

const {
  VITE_SECOND_BRAND_HOST: secondBrand,
  VITE_BOXAROO_HOST: boxaroo,
  VITE_BOXAROO_SOURCE: source = '',
} = import.meta.env

/** The second brand's app for customers, where it has one. */
export const secondBrandHome = secondBrand && `https://${secondBrand}/customer/#/pages/index/index`

/** The sister product's home. It learns who comes, and nothing that opens his account or reaches him elsewhere. */
export function boxarooHome({ userId, nickName, avatarUrl }: Partial<UserInfo>, host = boxaroo, from = source) {
  if (!host) return
  const user = userId ? `userInfo=${encodeURIComponent(JSON.stringify({ userId, nickName, avatarUrl }))}&` : ''
  return `https://${host}/home?${user}boxarooSource=${encodeURIComponent(from)}`
}
