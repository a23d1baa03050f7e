import { endpoint } from '../services/http'

/**
 * A QR code to share: "r" leads to a restaurant, "mds" to what a user shares, and takes the user's id as `restaurantId`. The
 * answer is a PNG in Base64, or the path of a picture.
 */
export const getShareCode = endpoint<
  { type: 'r' | 'mds'; restaurantId: number },
  { base64QRcode?: string; filePath?: string }
>({ base: 'restaurantAddress', get: 'restaurant/order/qrcode', quiet: true })

/** The link to a restaurant for sharing. */
export const getShareLink = endpoint<{ shopId: number; locale: string }, string>({
  base: 'apiAddress',
  get: 'shop/getShareLink',
  quiet: true,
})
