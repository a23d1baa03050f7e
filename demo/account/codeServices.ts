import { type Context, Hono } from 'hono'
import { ok } from '../server/reply.ts'
import { refuse } from '../server/request.ts'
import type { World } from '../world/world.ts'

export const wrongCode = { en: 'The code is wrong or out of date', zh: '验证码错误或已过期' }
const badNumber = { en: 'No message can be sent to this number', zh: '无法向该号码发送短信' }

const done = { ...ok({ success: true }), success: true }

/** One-time codes, which the log tells too, and where a phone probably is. */
export function common(world: World, log: (line: string) => void) {
  /** The phone meant. Where no dial code is sent, it is that of the number's user. */
  function phoneOf(c: Context) {
    const { mobileCountryCode, mobile = '', serviceType = '' } = c.req.query()
    const phoneNumber = mobileCountryCode ? mobileCountryCode + mobile : world.users.byMobile(mobile)?.info.phoneNumber
    return { mobile, phoneNumber, purpose: serviceType }
  }

  return new Hono()
    .get('/sms/sentotpcode', (c) => {
      const { mobile, phoneNumber, purpose } = phoneOf(c)
      if (!phoneNumber || !/^\d{5,15}$/.test(mobile)) return refuse(c, badNumber)
      log(`One-time code for ${phoneNumber}: ${world.codes.send(mobile, phoneNumber, purpose)}`)
      return c.json(done)
    })
    .get('/sms/verifyotpcode', (c) => {
      const isRight = world.codes.verify(phoneOf(c), c.req.query('otpcode') ?? '')
      return isRight ? c.json(done) : refuse(c, wrongCode)
    })
    .get('/platform/suggested/location', (c) => c.json(ok({ countryCode: 'SG' })))
}
