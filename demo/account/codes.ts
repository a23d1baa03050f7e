import { randomInt } from 'node:crypto'
import { MINUTE } from '../world/clock.ts'
import type { World } from '../world/world.ts'

interface Code {
  mobile: string
  /** With the dial code: the phone that got it. */
  phoneNumber: string
  /** Empty for signing in and up. */
  purpose: string
  code: string
  expires: number
  triesLeft: number
}

interface Wanted {
  mobile: string
  /** Any phone with that number will do where it is missing. */
  phoneNumber?: string
  purpose?: string
}

const lifetime = 10 * MINUTE

/** The one-time codes on their way, and the phones that have proved themselves with one. */
export function createCodes({ clock: { now } }: World) {
  const sent: Code[] = []
  const verified = new Map<string, number>()
  const drop = (code: Code) => sent.splice(sent.indexOf(code), 1)

  function send(mobile: string, phoneNumber: string, purpose = '') {
    const earlier = sent.find((code) => code.phoneNumber === phoneNumber && code.purpose === purpose)
    if (earlier) drop(earlier)
    const code = String(randomInt(10_000)).padStart(4, '0')
    sent.push({ mobile, phoneNumber, purpose, code, expires: now() + lifetime, triesLeft: 5 })
    return code
  }

  /** Takes a code out of use, and tells which phone got it. Nothing comes back for a wrong one. */
  function use({ mobile, phoneNumber, purpose = '' }: Wanted, code: string) {
    // Whoever signs up asks for a code without saying what for. A password needs one of its own.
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
    verify(wanted: Wanted, code: string) {
      const phoneNumber = use(wanted, code)
      if (phoneNumber) verified.set(`${phoneNumber} ${wanted.purpose}`, now() + lifetime)
      return phoneNumber !== undefined
    },
    /** Whether the phone has proved itself lately; that counts once. */
    takeVerified(phoneNumber: string, purpose: string) {
      const key = `${phoneNumber} ${purpose}`
      const until = verified.get(key) ?? 0
      verified.delete(key)
      return until > now()
    },
    lastTo: (mobile: string) => sent.findLast((one) => one.mobile === mobile)?.code,
  }
}
