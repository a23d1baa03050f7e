import { verifyOtp } from '@/app/session'
import { showLoading } from '@/kit/dialogs'

/** Proves phones by the codes that they got. One counts once, but what it is needed for may take another try. */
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
