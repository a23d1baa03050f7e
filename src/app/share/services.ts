import { endpoint } from '../services/http'

/**
 * A QR code to share: "r" leads to a restaurant, "rs" to the `page` of a mall shop, and "mds" to what a user shares. The
 * `restaurantId` is that of the restaurant, shop or user. The answer is a PNG in Base64, or the path of a picture.
 */
export const getShareCode = endpoint<
  { type: 'r' | 'rs' | 'mds'; restaurantId: number; page?: string },
  { base64QRcode?: string; filePath?: string }
>({ base: 'restaurantAddress', get: 'restaurant/order/qrcode', quiet: true })

export const getShareLink = endpoint<{ shopId: number; locale: string }, string>({
  base: 'apiAddress',
  get: 'shop/getShareLink',
  quiet: true,
})
