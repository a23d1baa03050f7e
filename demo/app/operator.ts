import { Hono } from 'hono'
import { ok } from '../server/reply.ts'
import { fullAddress } from '../server/request.ts'
import type { World } from '../world/world.ts'

/** The operator's settings, and where to reach its people. */
export const operator = (world: World) =>
  new Hono()
    .get('/order/systemconfig/list', (c) => c.json(ok(world.countries)))
    .get('/whatsapp/customerservice/url', (c) => c.json(ok({ url: fullAddress(c.req, '/policy/contact.html') })))
