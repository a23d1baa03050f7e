import { loginByPassword } from '@/app/session/services'

/**
 * Whether an account has this password, as an MD5 digest. If the answer to setting it gets lost, this tells whether it worked.
 * The browser may then have sent the request again, and the services have refused the second one.
 */
export async function isPasswordOf(mobile: string, password: string) {
  const reply = await loginByPassword({ mobile, password }, { loading: 'common.waiting' })
  return reply.ok && Boolean(reply.data?.userId)
}
