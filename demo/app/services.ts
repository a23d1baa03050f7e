import { Hono } from 'hono'
import type { sendFeedback } from '@/account/services'
import type { getServiceChat } from '@/app/contact/customerService'
import type { getSystemConfig } from '@/app/launch'
import type { reportBehavior } from '@/app/reports'
import type { getHelpDesk } from '@/me/about/services'
import { answer } from '../server/answer.ts'
import { insist } from '../server/refusal.ts'
import { fullAddress, languageOf, queryOf, type Sent, userIdOf } from '../server/request.ts'
import type { World } from '../world/world.ts'

const saysNothing = { en: 'Please write something', zh: '请填写内容' }

/** The operator's settings, customer service, and reports from the app and its users. */
export const services = (world: World) =>
  new Hono()
    .get('/divudodu/wxapi/order/systemconfig/list', (c) => answer<typeof getSystemConfig>(c, world.countries))
    .get('/divudodu/wxapi/whatsapp/customerservice/url', (c) =>
      answer<typeof getServiceChat>(c, { url: fullAddress(c, '/policy/contact.html') }),
    )
    .get('/divudodu/wxapi/apph5/helpdesk/url', (c) => {
      const reader = languageOf(c) === 'zh' ? '?read=zh' : ''
      return answer<typeof getHelpDesk>(c, { url: fullAddress(c, `/policy/help-desk.html${reader}`) })
    })
    .post('/analytics/events', async (c) => {
      world.reports.events.push({ at: world.clock.now(), ...(await c.req.json<object>()) })
      return c.json({})
    })
    .get('/divudodu/wxapi/order/userBehaviorAnalysis', (c) => {
      const { source, action, restaurantId } = queryOf<typeof reportBehavior>(c)
      world.reports.behaviour.push({ at: world.clock.now(), userId: userIdOf(c, world), source, action, restaurantId })
      return answer<typeof reportBehavior>(c, null)
    })
    .post('/divudodu/wxapi/feedback/record', async (c) => {
      const { feedback, contact } = await c.req.json<Sent<typeof sendFeedback>>()
      insist(feedback, saysNothing)
      world.reports.feedback.push({ at: world.clock.now(), userId: userIdOf(c, world), feedback, contact })
      return answer<typeof sendFeedback>(c, null)
    })
