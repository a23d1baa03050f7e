import { verifyOtp } from '@/app/session'
import { showLoading } from '@/kit/dialogs'

/** Checks a one-time code. The services accept it only once, so a right one is remembered for the next try. */
export function useProof() {
  let proven = ''

  return async function prove(phone: Parameters<typeof verifyOtp>[0]) {
    const proof = JSON.stringify(phone)
    if (proof === proven) return 'right'
    const done = showLoading('common.waiting')
    const outcome = await verifyOtp(phone)
    done()
    if (outcome === 'right') proven = proof
    return outcome
  }
}
