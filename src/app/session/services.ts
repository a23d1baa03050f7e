import { PATIENCE } from '@/kit/timing'
import type { Place } from '../place/store'
import { endpoint } from '../services/http'
import type { AppleAccount, FacebookAccount } from './record'
import type { UserInfo, VipInfo } from './store'

/** The answer to a sign-in. */
export interface LoginResult {
  userId: number
  accessToken: string
  /** "A" for an active account. */
  userStatus?: string
  isNewUser?: boolean
  isIdentityAuth?: boolean
  invitateCount?: number
  encryptedUserId?: string | number
  appModel?: string
  session_key?: string
  openIdApp?: string
  unionId?: string
  nickName?: string
  mobile?: string
  isGivenVoucher?: boolean
  /** Why the sign-in was refused. */
  errorMessage?: string
}

const quietly = { token: 'none', quiet: true } as const

export const loginByWechat = endpoint<
  { mobile: string; openIdApp: string; unionId: string; source: 'app'; otpCode: string },
  LoginResult
>({ base: 'loginAddress', post: 'order/login/v2', ...quietly })

/** Signs in again with the token of the earlier sign-in. */
export const loginByStoredMobile = endpoint<{ mobile: string; accessToken: string }, LoginResult>({
  base: 'uloginAddress',
  post: 'mobile/login/v2',
  ...quietly,
})

export const loginByCode = endpoint<
  { openId: ''; unionId: ''; mobile: string; otpCode: string; inviteUserId: string },
  LoginResult
>({ base: 'uloginAddress', post: 'mobile/login/v3', ...quietly })

export const loginByPassword = endpoint<{ mobile: string; password: string }, LoginResult>({
  base: 'uloginAddress',
  post: 'login/by/loginid',
  forSigningIn: true,
  quiet: true,
})

export const loginByFacebook = endpoint<{ info: FacebookAccount; mobile: string; otpCode?: string }, LoginResult>({
  base: 'uloginAddress',
  post: 'facebook/login',
  ...quietly,
})

export const loginByApple = endpoint<{ authResult: AppleAccount; mobile: string; otpCode?: string }, LoginResult>({
  base: 'uloginAddress',
  post: 'apple/login',
  ...quietly,
})

export const loginByAlipay = endpoint<{ alipayUserId: ''; authCode: string }, LoginResult>({
  base: 'loginPrefix',
  post: '/api/customer/alipay/mp/login',
  forSigningIn: true,
  quiet: true,
})

export const getVisitorToken = endpoint<{ appkey: string; markers: object }, { accessToken: string }>({
  base: 'uloginAddress',
  post: 'order/visitor/token',
  ...quietly,
  patience: PATIENCE,
})
/** Gets a token for a visitor at this place. */
export const enterAsVisitor = (markers: Place) =>
  getVisitorToken({ appkey: import.meta.env.VITE_CHAT_APP_ID ?? '', markers })

export const getUserInfo = endpoint<{ userId: number }, UserInfo>({
  base: 'apiAddress',
  get: 'user/info/get',
  numbers: ['gender', 'userId', 'userType'],
  quiet: true,
})

export const getUserPoints = endpoint<{ userId: number; locale: string }, VipInfo>({
  base: 'apiAddress',
  get: 'common/user/points',
  numbers: ['memberLevel', 'nextLevel', 'pointsLevel', 'pointsValue'],
  quiet: true,
})
