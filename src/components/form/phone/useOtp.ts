import { showLoading } from '@/kit/dialogs'
import { useCountdown } from '@/kit/useCountdown'

export interface OtpOptions {
  /** How long the user waits before asking for another code. */
  seconds: number
  /** What the wait begins with. */
  startsAt: 'request' | 'success'
  /** Asks for a code: whether it is on its way. */
  send: () => Promise<boolean>
}

/** Has one-time codes sent, one at a time. */
export function useOtp({ seconds, startsAt, send }: OtpOptions) {
  const { secondsLeft, start } = useCountdown()
  let sending = false

  /** Tells whether a code is on its way; nothing when it is too early for another. */
  async function request() {
    if (sending || secondsLeft.value) return
    sending = true
    if (startsAt === 'request') start(seconds)
    const done = showLoading('common.waiting')
    const sent = await send()
    done()
    sending = false
    if (startsAt === 'success' && sent) start(seconds)
    return sent
  }

  return { secondsLeft, request }
}
