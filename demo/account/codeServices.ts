import { type Context, Hono } from 'hono'
import type { getSuggestedLocation } from '@/account/services'
import type { checkCode, sendCode } from '@/app/session/codes'
import { countries } from '../../src/app/place/countries.ts'
import { answer } from '../server/answer.ts'
import { insist } from '../server/refusal.ts'
import { queryOf } from '../server/request.ts'
import type { World } from '../world/world.ts'

export const wrongCode = { en: 'The code is wrong or out of date', zh: '验证码错误或已过期' }
const badNumber = { en: 'No message can be sent to this number', zh: '无法向该号码发送短信' }

/** One-time codes, which are also printed in the log, and a guess at the phone's country. */
export function codeServices(world: World) {
  /** The phone that a code is for. Without a dial code it is the phone of the number's user. */
  function phoneOf(c: Context) {
    const { serviceType = '', ...sent } = queryOf<typeof sendCode>(c)
    // Riders register with the dial code in front of the number.
    const mobileCountryCode =
      sent.mobileCountryCode ?? countries.find(({ dialCode }) => sent.mobile?.startsWith(dialCode))?.dialCode
    const mobile = (sent.mobile ?? '').replace(mobileCountryCode ?? '', '')
    const phoneNumber = mobileCountryCode ? mobileCountryCode + mobile : world.users.byMobile(mobile)?.info.phoneNumber
    return { mobile, phoneNumber, purpose: serviceType }
  }

  return new Hono()
    .get('/sms/sentotpcode', (c) => {
      const { mobile, phoneNumber, purpose } = phoneOf(c)
      insist(phoneNumber && /^\d{5,15}$/.test(mobile), badNumber)
      world.log(`One-time code for ${phoneNumber}: ${world.codes.send(mobile, phoneNumber, purpose)}`)
      // What the code is for decides where the answer says so.
      const isSent = { success: true }
      return answer<typeof sendCode>(
        c,
        purpose === 'divudodu-memberinfo' ? isSent : null,
        purpose === 'resetPSW' ? isSent : {},
      )
    })
    .get('/sms/verifyotpcode', (c) => {
      const { otpcode = '' } = queryOf<typeof checkCode>(c)
      insist(world.codes.verify(phoneOf(c), otpcode), wrongCode)
      return answer<typeof checkCode>(c, { success: true })
    })
    .get('/platform/suggested/location', (c) => answer<typeof getSuggestedLocation>(c, { countryCode: 'SG' }))
}
