import { endpoint } from '../http'

/** A code that leads others to something of the user's: a picture on the image store. "mds" takes the user's own id. */
export const getShareCode = endpoint<{ type: 'mds'; restaurantId: number }, { filePath?: string }>({
  base: 'restaurantAddress', get: 'restaurant/order/qrcode', quiet: true,
})
