import { Hono } from 'hono'
import type { sendFeedback } from '@/account/services'
import { ok } from '../server/reply.ts'
import { refuse, type Sent, userIdOf } from '../server/request.ts'
import type { World } from '../world/world.ts'

const saysNothing = { en: 'Please write something', zh: '请填写内容' }

/** Takes in what the app tells about its use, and what its users have to say. */
export const reports = (world: World) =>
  new Hono()
    .post('/analytics/events', async (c) => {
      world.reports.events.push({ at: world.clock.now(), ...(await c.req.json<object>()) })
      return c.json(ok(null))
    })
    .get('/divudodu/wxapi/order/userBehaviorAnalysis', (c) => {
      const { source, action, restaurantId } = c.req.query()
      const userId = userIdOf(c.req, world)
      world.reports.behaviour.push({ at: world.clock.now(), userId, source, action, restaurantId })
      return c.json(ok(null))
    })
    .post('/divudodu/wxapi/feedback/record', async (c) => {
      const { feedback, contact } = await c.req.json<Sent<typeof sendFeedback>>()
      if (!feedback) return refuse(c, saysNothing)
      const userId = userIdOf(c.req, world)
      world.reports.feedback.push({ at: world.clock.now(), userId, feedback, contact })
      return c.json(ok(null))
    })
    .post('/qornotification/wxapi/push/saveClientInfo', (c) => c.json(ok(null)))
