import { store } from '@/kit/device/storage'
import { locale } from '@/locale'
import { track } from '../reports'
import type { Reply } from '../services/http'
import { forgetUser, readStoresAgain } from '../stores'
import { sendSignIn, type SignInFailure, type SignInOutcome } from './attempts'
import { FIRST_LOGIN, readRecord, storeRecord, type Credentials, type SignInRecord } from './record'
import type { LoginResult } from './services'
import { signInWays, type SignInInputs, type SignInMethod, type SignInWay } from './signInWays'
import { useSession } from './store'
import { switchUser } from './switchUser'
import { setUpForUser } from './user'

/** Signs in as the user asks. */
export const signIn = <Method extends SignInMethod>(method: Method, input: SignInInputs[Method]) =>
  sendSignIn((isOvertaken) => trySignIn(method, input, isOvertaken))

/** Signs in with what the device has stored. Returns `undefined` if that isn't enough. */
export async function signInWith(record: SignInRecord, isOvertaken: () => boolean) {
  switch (record.type) {
    case 'mobile':
      return trySignIn('mobile', record, isOvertaken)
    case 'wechat':
      return trySignIn('wechat', record, isOvertaken)
    case 'apple':
      return trySignIn('apple', record.appleInfo, isOvertaken)
    case 'facebook':
      return trySignIn('facebook', record.facebookInfo, isOvertaken)
    case 'alipay': {
      const { authoriseAlipay } = await import('@/kit/otherApps/accounts')
      const account = await authoriseAlipay()
      return account && trySignIn('alipay', account, isOvertaken)
    }
  }
}

/** Some broken services answer in the form of a refusal, or with nothing. That is no refusal of the user. */
const isOutOfOrder = (reply: Reply<LoginResult | undefined>) =>
  reply.ok ? !reply.data : reply.reason !== 'refused' || /^5\d\d$/.test(reply.code)

async function trySignIn<Method extends SignInMethod>(
  method: Method,
  input: SignInInputs[Method],
  isOvertaken: () => boolean,
): Promise<SignInOutcome> {
  const way = signInWays[method]
  const reply = await way.send(input)
  const failed = (why: SignInFailure, message = ''): SignInOutcome => ({
    ok: false,
    why,
    code: reply.ok ? '' : reply.code,
    message,
  })

  if (isOvertaken()) return failed('overtaken')
  if (isOutOfOrder(reply)) return failed('unreachable')

  const answer = reply.data as LoginResult | undefined
  const mobile = 'mobile' in input ? input.mobile : ''
  if (!reply.ok || !answer?.userId) {
    reportSignIn(way, mobile, reply.message)
    return failed('refused', answer?.errorMessage || reply.message)
  }
  if (way.account !== 'phone' && answer.userStatus !== 'A') return failed('inactive')

  startSession(answer, way.credentials(input, answer))
  // The sign-in with a stored number names the gift at each start.
  if (answer.isGivenVoucher && method !== 'mobile') store(FIRST_LOGIN, 'Y')
  reportSignIn(way, mobile, '', answer)
  return { ok: true }
}

function startSession(answer: LoginResult, credentials: Credentials) {
  const { accessToken, nickName = '', mobile = '' } = answer
  // The services may write it as a text. Everything that belongs to the user is found by it.
  const userId = Number(answer.userId)
  const session = useSession()
  forgetOtherUser(userId)
  if (!session.userId) session.userInfo = { userId, nickName, mobile }
  session.$patch({
    userId,
    accessToken,
    isNewUser: false,
    openId: answer.openIdApp ?? session.openId,
    unionId: answer.unionId ?? session.unionId,
    sessionKey: answer.session_key ?? session.sessionKey,
    encryptedUserId: answer.encryptedUserId ?? session.encryptedUserId,
    appModel: answer.appModel ?? session.appModel,
  })
  storeRecord({ ...credentials, userId, nickName, accessToken })
  setUpForUser()
}

/** Clears what belongs to another user. Visitors keep their choices when they sign in. */
function forgetOtherUser(userId: number) {
  const here = useSession().userId
  const onDevice = readRecord()?.userId ?? here
  if (onDevice && onDevice !== userId) switchUser(forgetUser)
  // The user has already signed in in another window, so what the device stores is theirs.
  else if (here && here !== userId) switchUser(readStoresAgain)
}

/** Tells the analytics. The ids of social accounts stay out of them: anybody could sign in with those. */
function reportSignIn({ account, tag }: SignInWay<never>, mobile: string, failure: string, answer?: LoginResult) {
  if (account === 'alipay') return
  track('LoginResult', {
    account,
    login_method: account,
    is_success: String(answer !== undefined),
    fail_reason: failure,
    user_id: answer?.userId,
    user_name: tag === 'password' ? mobile : (answer?.nickName ?? ''),
    user_tag: tag,
    login_timezone: '',
    login_timezone_time: '',
    user_country: '',
    user_city: '',
    user_address: '',
    user_mobile_number: account === 'phone' || account === 'wechat' ? mobile : '',
    user_mobile_language: locale.value,
    user_app_language: locale.value,
  })
}
