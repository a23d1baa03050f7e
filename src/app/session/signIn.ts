import { store } from '@/kit/device/storage'
import { locale } from '@/locale'
import { track } from '../reports'
import type { Reply } from '../services/http'
import { followDevice, forgetUser } from '../stores'
import {
  readRecord,
  storeRecord,
  type Again,
  type AppleAccount,
  type FacebookAccount,
  type SignInRecord,
} from './record'
import {
  loginByAlipay,
  loginByApple,
  loginByCode,
  loginByFacebook,
  loginByPassword,
  loginByStoredMobile,
  loginByWechat,
  type LoginResult,
} from './services'
import { useSession } from './store'
import { welcome } from './user'

/** The ways to sign in, each with what it takes. */
interface Inputs {
  code: { mobile: string; otpCode: string }
  /** The password travels as its digest. */
  password: { mobile: string; password: string }
  wechat: { openId: string; unionId: string; mobile: string; otpCode?: string }
  apple: { authResult: AppleAccount; mobile: string; otpCode?: string }
  facebook: { info: FacebookAccount; mobile: string; otpCode?: string }
  alipay: { authCode: string }
  /** Again with the number of an earlier sign-in, whose token proves it. */
  mobile: { mobile: string; accessToken: string }
}

type SignInMethod = keyof Inputs

/** Where the device keeps who invited its user, until an account tells of it. */
export const INVITER = 'inusr_inviteUserId'

/** Where it keeps that a gift has been waiting for its user since the first sign-in. */
export const FIRST_LOGIN = 'showFirstLogin'

interface Way<Input> {
  account: 'phone' | 'wechat' | 'apple' | 'facebook' | 'alipay'
  /** How the analytics name it. What the chat app knows its user by stays out of them: it opens the account. */
  tag: 'OTP' | 'password' | ''
  send(input: Input): Promise<Reply<LoginResult>>
  /** How this device signs in again later. */
  again(input: Input, answer: LoginResult): Again
}

const again = ({ mobile }: { mobile: string }): Again => ({ type: 'mobile', mobile })

const ways: { [Method in SignInMethod]: Way<Inputs[Method]> } = {
  code: {
    account: 'phone',
    tag: 'password',
    async send({ mobile, otpCode }) {
      const inviteUserId = localStorage.getItem(INVITER) ?? ''
      const reply = await loginByCode({ openId: '', unionId: '', mobile, otpCode, inviteUserId })
      if (reply.ok && inviteUserId) localStorage.removeItem(INVITER)
      return reply
    },
    again,
  },
  password: { account: 'phone', tag: 'password', send: loginByPassword, again },
  mobile: {
    account: 'phone',
    tag: 'OTP',
    async send({ mobile, accessToken }) {
      const reply = await loginByStoredMobile({ mobile, accessToken })
      if (reply.ok && reply.data && !reply.data.appModel) track('register', { type: '手机号注册', mobile })
      return reply
    },
    again,
  },
  wechat: {
    account: 'wechat',
    tag: '',
    send: ({ openId, unionId, mobile, otpCode = '' }) =>
      loginByWechat({ mobile, openIdApp: openId, unionId, source: 'app', otpCode }),
    again: ({ mobile }, { openIdApp: openId = '', unionId = '' }) =>
      openId || unionId || mobile ? { type: 'wechat', openId, unionId, mobile } : {},
  },
  apple: {
    account: 'apple',
    tag: 'OTP',
    send: loginByApple,
    again: ({ authResult, mobile }) => ({ type: 'apple', appleInfo: { authResult, mobile } }),
  },
  facebook: {
    account: 'facebook',
    tag: 'OTP',
    send: loginByFacebook,
    again: ({ info, mobile }) => ({ type: 'facebook', facebookInfo: { info, mobile } }),
  },
  alipay: {
    account: 'alipay',
    tag: '',
    send: ({ authCode }) => loginByAlipay({ alipayUserId: '', authCode }),
    again: () => ({ type: 'alipay' }),
  },
}

/** `overtaken`: somebody has signed in or out meanwhile, so this one's answer counts no more. */
type Failure = 'refused' | 'inactive' | 'unreachable' | 'overtaken'

export type SignInOutcome = { ok: true } | { ok: false; why: Failure; code: string; message: string }

let newest = 0
let pending: Promise<SignInOutcome> | undefined

/** The sign-in that the user asked for, while it is out. */
export const pendingSignIn = () => pending

/** Whatever sign-in is out can change nothing any more. */
export const overtakeSignIns = () => ++newest

/** Signs in as the user asks. */
export async function signIn<Method extends SignInMethod>(method: Method, input: Inputs[Method]) {
  const asked = overtakeSignIns()
  const mine = (pending = trySignIn(method, input, () => asked !== newest))
  const outcome = await mine
  if (pending === mine) pending = undefined
  return outcome
}

/** Signs in again whom the device remembers, in silence; nothing comes back where it knows no way to. */
export async function signInAgain(record: SignInRecord): Promise<SignInOutcome | undefined> {
  const asked = newest
  const isOvertaken = () => asked !== newest || readRecord()?.accessToken !== record.accessToken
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

/** A service that is out of order has refused nobody, even where it says so in the form of a refusal, or says nothing. */
const isOutOfOrder = (reply: Reply<LoginResult | null>) =>
  reply.ok ? !reply.data : reply.reason !== 'refused' || /^5\d\d$/.test(reply.code)

async function trySignIn<Method extends SignInMethod>(
  method: Method,
  input: Inputs[Method],
  isOvertaken: () => boolean,
): Promise<SignInOutcome> {
  const way = ways[method]
  const reply = await way.send(input)
  const failed = (why: Failure, message = ''): SignInOutcome => ({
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
    report(way, mobile, reply.message)
    return failed('refused', answer?.errorMessage || reply.message)
  }
  if (way.account !== 'phone' && answer.userStatus !== 'A') return failed('inactive')

  accept(answer, way.again(input, answer))
  report(way, mobile, '', answer)
  return { ok: true }
}

function accept(answer: LoginResult, again: Again) {
  const { userId, accessToken, nickName = '', mobile = '' } = answer
  const session = useSession()
  makeRoomFor(userId)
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
  if (answer.isGivenVoucher) store(FIRST_LOGIN, 'Y')
  storeRecord({ ...again, userId, nickName, accessToken })
  welcome()
}

/** What a visitor has chosen stays when he signs in, but one user's things are none of the next one's. */
function makeRoomFor(userId: number) {
  const here = useSession().userId
  const onDevice = readRecord()?.userId ?? here
  if (onDevice && onDevice !== userId) forgetUser()
  // Another window has let this user in already, so what the device has is his.
  else if (here && here !== userId) followDevice()
}

function report({ account, tag }: Way<never>, mobile: string, failure: string, answer?: LoginResult) {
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
