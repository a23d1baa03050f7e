import { showLoading } from '@/kit/dialogs'
import { useCountdown } from '@/kit/useCountdown'

export interface OtpOptions {
  /** How long the user has to wait before they can request another code. */
  seconds: number
  startsAt: 'request' | 'success'
  /** Asks the services for a code. Answers whether they sent it. */
  send: () => Promise<boolean>
}

/** Requests one-time codes, one at a time. */
export function useOtp({ seconds, startsAt, send }: OtpOptions) {
  const { secondsLeft, start } = useCountdown()
  let isSending = false

  /** Answers whether a code was sent, or nothing when it is too early for another one. */
  async function request() {
    if (isSending || secondsLeft.value) return
    isSending = true
    if (startsAt === 'request') start(seconds)
    const endLoading = showLoading('common.waiting')
    const isSent = await send()
    endLoading()
    isSending = false
    if (startsAt === 'success' && isSent) start(seconds)
    return isSent
  }

  return { secondsLeft, request }
}
