import { endpoint, isUnanswered } from '../services/http'

interface CodeRequest {
  /** The dial code. Left out for the number of the signed-in user. */
  mobileCountryCode?: string
  mobile: string
  /** What the code is for. Left out for signing in. */
  serviceType?: 'divudodu-memberinfo' | 'resetPSW'
}

export const sendCode = endpoint<CodeRequest, { success?: boolean } | undefined>({
  base: 'commonurl',
  get: 'sms/sentotpcode',
  forSigningIn: true,
  quiet: true,
})
export const checkCode = endpoint<CodeRequest & { otpcode: string }, { success?: boolean }>({
  base: 'commonurl',
  get: 'sms/verifyotpcode',
  forSigningIn: true,
  quiet: true,
})

/** Sends a one-time code to a phone. Returns whether it was sent. */
export async function requestOtp(request: CodeRequest) {
  const reply = await sendCode(request)
  return reply.ok && (request.serviceType !== 'divudodu-memberinfo' || reply.data?.success === true)
}

/** Checks whether this code was sent to the phone. */
export async function verifyOtp({ otpCode, ...request }: CodeRequest & { otpCode: string }) {
  const reply = await checkCode({ ...request, otpcode: otpCode })
  if (isUnanswered(reply)) return 'unreachable'
  return reply.ok && reply.data?.success === true ? 'right' : 'wrong'
}
