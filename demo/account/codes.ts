import { MINUTE } from '../world/clock.ts'
import type { World } from '../world/world.ts'

interface Code {
  mobile: string
  /** The phone that got it, with its dial code. */
  phoneNumber: string
  /** Empty for signing in and up. */
  purpose: string
  code: string
  expires: number
  triesLeft: number
}

interface CodeFor {
  mobile: string
  /** Where this is missing, any phone with that number will do. */
  phoneNumber?: string
  purpose?: string
}

const LIFETIME = 10 * MINUTE

/** The one-time codes that were sent, and the phones that have proved themselves with one. */
export function createCodes({ clock: { now }, random }: World) {
  const sent: Code[] = []
  const verified = new Map<string, number>()
  const drop = (code: Code) => sent.splice(sent.indexOf(code), 1)

  function send(mobile: string, phoneNumber: string, purpose = '') {
    const earlier = sent.find((code) => code.phoneNumber === phoneNumber && code.purpose === purpose)
    if (earlier) drop(earlier)
    const code = String(random(0, 10_000)).padStart(4, '0')
    sent.push({ mobile, phoneNumber, purpose, code, expires: now() + LIFETIME, triesLeft: 5 })
    return code
  }

  /** Uses up a code and answers the phone that got it, or nothing where the code is wrong. */
  function use({ mobile, phoneNumber, purpose = '' }: CodeFor, code: string) {
    // The app doesn't say what a code for signing up is for. Only a new password needs a code of its own.
    const serves = (other: string) => other === purpose || (!other && purpose !== 'resetPSW')
    const found = sent.findLast(
      (one) => one.mobile === mobile && serves(one.purpose) && (!phoneNumber || one.phoneNumber === phoneNumber),
    )
    if (!found || found.expires < now()) return
    if (found.code === code || !--found.triesLeft) drop(found)
    return found.code === code ? found.phoneNumber : undefined
  }

  return {
    sent,
    send,
    use,
    /** Uses a code and remembers that the phone has proved itself. */
    verify(codeFor: CodeFor, code: string) {
      const phoneNumber = use(codeFor, code)
      if (phoneNumber) verified.set(`${phoneNumber} ${codeFor.purpose}`, now() + LIFETIME)
      return phoneNumber !== undefined
    },
    /** Whether the phone has proved itself lately. Each proof counts once. */
    takeVerified(phoneNumber: string, purpose: string) {
      const key = `${phoneNumber} ${purpose}`
      const until = verified.get(key) ?? 0
      verified.delete(key)
      return until > now()
    },
    lastTo: (mobile: string) => sent.findLast((one) => one.mobile === mobile)?.code,
  }
}
