/*
 * Tells the user where his share code is: a relative path with his userId, which the route in
 * pictures.ts draws.
 */
import { Hono } from 'hono'
import type { getShareCode } from '@/app/share/services'
import { answer, forUsersOf } from '../../server/answer.ts'
import type { World } from '../../world/world.ts'

export const shareServices = (world: World) =>
  new Hono().get('/vavavuredirer/wxapi/restaurant/order/qrcode', forUsersOf(world)((c, { info }) =>
    answer<typeof getShareCode>(c, { filePath: `mothersday/codes/${info.userId}` })))
