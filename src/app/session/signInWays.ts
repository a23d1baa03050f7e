import { track } from '../reports'
import type { Reply } from '../services/http'
import { INVITER, type AppleAccount, type Credentials, type FacebookAccount } from './record'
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

/** What the user or the device gives for each way to sign in. */
export interface SignInInputs {
  code: { mobile: string; otpCode: string }
  /** The password is an MD5 digest. */
  password: { mobile: string; password: string }
  wechat: { openId: string; unionId: string; mobile: string; otpCode?: string }
  apple: { authResult: AppleAccount; mobile: string; otpCode?: string }
  facebook: { info: FacebookAccount; mobile: string; otpCode?: string }
  alipay: { authCode: string }
  /** The number of an earlier sign-in, which its token proves. */
  mobile: { mobile: string; accessToken: string }
}

export type SignInMethod = keyof SignInInputs

export interface SignInWay<Input> {
  account: 'phone' | 'wechat' | 'apple' | 'facebook' | 'alipay'
  /** Its name in the analytics. */
  tag: 'OTP' | 'password' | ''
  send(input: Input): Promise<Reply<LoginResult>>
  /** What the device stores to sign the user in again. */
  credentials(input: Input, answer: LoginResult): Credentials
}

const mobileCredentials = ({ mobile }: { mobile: string }): Credentials => ({ type: 'mobile', mobile })

export const signInWays: { [Method in SignInMethod]: SignInWay<SignInInputs[Method]> } = {
  code: {
    account: 'phone',
    tag: 'password',
    async send({ mobile, otpCode }) {
      const inviteUserId = localStorage.getItem(INVITER) ?? ''
      const reply = await loginByCode({ openId: '', unionId: '', mobile, otpCode, inviteUserId })
      if (reply.ok && inviteUserId) localStorage.removeItem(INVITER)
      return reply
    },
    credentials: mobileCredentials,
  },
  password: { account: 'phone', tag: 'password', send: loginByPassword, credentials: mobileCredentials },
  mobile: {
    account: 'phone',
    tag: 'OTP',
    async send({ mobile, accessToken }) {
      const reply = await loginByStoredMobile({ mobile, accessToken })
      if (reply.ok && reply.data && !reply.data.appModel) track('register', { type: '手机号注册', mobile })
      return reply
    },
    credentials: mobileCredentials,
  },
  wechat: {
    account: 'wechat',
    tag: '',
    send: ({ openId, unionId, mobile, otpCode = '' }) =>
      loginByWechat({ mobile, openIdApp: openId, unionId, source: 'app', otpCode }),
    credentials: ({ mobile }, { openIdApp: openId = '', unionId = '' }) =>
      openId || unionId || mobile ? { type: 'wechat', openId, unionId, mobile } : {},
  },
  apple: {
    account: 'apple',
    tag: 'OTP',
    send: loginByApple,
    credentials: ({ authResult, mobile }) => ({ type: 'apple', appleInfo: { authResult, mobile } }),
  },
  facebook: {
    account: 'facebook',
    tag: 'OTP',
    send: loginByFacebook,
    credentials: ({ info, mobile }) => ({ type: 'facebook', facebookInfo: { info, mobile } }),
  },
  alipay: {
    account: 'alipay',
    tag: '',
    send: ({ authCode }) => loginByAlipay({ alipayUserId: '', authCode }, { inBackground: true }),
    credentials: () => ({ type: 'alipay' }),
  },
}
