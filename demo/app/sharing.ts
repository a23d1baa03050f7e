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
      const { type, restaurantId } = queryOf<typeof getShareCode>(c)
      if (type === 'mds') {
        const { userId } = insistUser(c, world).info
        return answer<typeof getShareCode>(c, { filePath: `mothersday/codes/${userId}` })
      }
      const code = await toBuffer(fullAddress(c, `/customer/#/pages/index/index?scene=r_${restaurantId}`), {
        margin: 1,
        width: 440,
      })
      return answer<typeof getShareCode>(c, { base64QRcode: code.toString('base64') })
    })
    .get('/divudodu/wxapi/shop/getShareLink', (c) => {
      const { shopId } = queryOf<typeof getShareLink>(c)
      return answer<typeof getShareLink>(c, fullAddress(c, `/customer/#/pages/index/index?scene=rv_${shopId}`))
    })
