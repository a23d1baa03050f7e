import { Hono } from 'hono'
import { toBuffer } from 'qrcode'
import type { getShareCode, getShareLink } from '@/app/share/services'
import { answer, insistUser } from '../server/answer.ts'
import { fullAddress, queryOf } from '../server/request.ts'
import type { World } from '../world/world.ts'

/** Links and pictures with which users share something. */
export const sharing = (world: World) =>
  new Hono()
    .get('/vavavuredirer/wxapi/restaurant/order/qrcode', async (c) => {
      const { page, restaurantId, type } = queryOf<typeof getShareCode>(c)
      if (type === 'mds') {
        const { userId } = insistUser(c, world).info
        return answer<typeof getShareCode>(c, { filePath: `mothersday/codes/${userId}` })
      }
      const route = type === 'rs' ? `${page}?id=${restaurantId}` : `pages/index/index?scene=r_${restaurantId}`
      const code = await toBuffer(fullAddress(c, `/customer/#/${route}`), { margin: 1, width: 440 })
      return answer<typeof getShareCode>(c, { base64QRcode: code.toString('base64') })
    })
    .get('/divudodu/wxapi/shop/getShareLink', (c) => {
      const { shopId } = queryOf<typeof getShareLink>(c)
      const route = world.catalogue.byId(Number(shopId))?.mall
        ? `child/pages/shop/shop?id=${shopId}`
        : `pages/index/index?scene=rv_${shopId}`
      return answer<typeof getShareLink>(c, fullAddress(c, `/customer/#/${route}`))
    })
