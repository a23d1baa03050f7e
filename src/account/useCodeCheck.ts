import { verifyOtp } from '@/app/session'
import { showLoading } from '@/kit/dialogs'

/** Checks one-time codes. The services accept each only once, so a right one is remembered for the next try. */
export function useCodeCheck() {
  let accepted = ''

  return async function checkCode(code: Parameters<typeof verifyOtp>[0]) {
    const asked = JSON.stringify(code)
    if (asked === accepted) return 'right'
    const done = showLoading('common.waiting')
    const outcome = await verifyOtp(code)
    done()
    if (outcome === 'right') accepted = asked
    return outcome
  }
}
