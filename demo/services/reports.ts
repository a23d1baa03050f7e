/*
 * Records usage events and user behaviour in `world.reports`, stamped with the world's clock, and
 * answers each report with a plain success. Client details are acknowledged but not kept.
 */
import { Hono } from 'hono'
import { ok } from '../reply.ts'
import { userOf } from '../request.ts'
import type { World } from '../world/world.ts'

/** Takes in what the app tells about its use. */
export const reports = (world: World) =>
  new Hono()
    .post('/analytics/events', async (c) => {
      // The body is spread last, so an `at` of its own replaces the clock's.
      world.reports.events.push({ at: world.clock.now(), ...(await c.req.json<object>()) })
      return c.json(ok(null))
    })
    .get('/divudodu/wxapi/order/userBehaviorAnalysis', (c) => {
      const { source, action, restaurantId } = c.req.query()
      const userId = userOf(c.req, world)?.info.userId ?? 0
      world.reports.behaviour.push({ at: world.clock.now(), userId, source, action, restaurantId })
      return c.json(ok(null))
    })
    .post('/qornotification/wxapi/push/saveClientInfo', (c) => c.json(ok(null)))
