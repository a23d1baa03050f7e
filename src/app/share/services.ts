import { endpoint } from '../services/http'

/**
 * A code that leads others to something: "r" to a restaurant, "mds" to what a user shares, whose own id it takes. It comes as a
 * PNG in Base64, or as a picture on the image store.
 */
export const getShareCode = endpoint<
  { type: 'r' | 'mds'; restaurantId: number },
  { base64QRcode?: string; filePath?: string }
>({ base: 'restaurantAddress', get: 'restaurant/order/qrcode', quiet: true })

/** The address that leads others to a restaurant. */
export const getShareLink = endpoint<{ shopId: number; locale: string }, string>({
  base: 'apiAddress',
  get: 'shop/getShareLink',
  quiet: true,
})
