import { endpoint } from '../services/http'

interface CodeRequest {
  /** The dial code; none for the number of whoever is signed in. */
  mobileCountryCode?: string
  mobile: string
  /** What the code is for; none for signing in. */
  serviceType?: 'divudodu-memberinfo' | 'resetPSW'
}

export const sendCode = endpoint<CodeRequest, { success?: boolean }>({
  base: 'commonurl',
  get: 'sms/sentotpcode',
  quiet: true,
})
export const checkCode = endpoint<CodeRequest & { otpcode: string }, { success?: boolean }>({
  base: 'commonurl',
  get: 'sms/verifyotpcode',
  quiet: true,
})

/** Has a one-time code sent to a phone: whether it is on its way. */
export async function requestOtp(request: CodeRequest) {
  const reply = await sendCode(request)
  return reply.ok && (request.serviceType !== 'divudodu-memberinfo' || reply.data?.success === true)
}

/** Whether this is the code that was sent to the phone, if the services could be asked. */
export async function verifyOtp({ otpCode, ...request }: CodeRequest & { otpCode: string }) {
  const reply = await checkCode({ ...request, otpcode: otpCode })
  if (!reply.ok && reply.reason !== 'refused') return 'unreachable'
  return reply.ok && reply.data?.success === true ? 'right' : 'wrong'
}
