import { endpoint } from '@/app/services/http'

/** What the login service knows an account from outside by. */
export type SocialId = { openIdApp: string; unionId: string } | { appleId: string } | { facebookId: string }

/** Asks for the mobile number that an account from outside belongs to, if there is one. */
export const checkBinding = endpoint<SocialId, { mobile?: string }>({
  base: 'loginAddress',
  post: 'order/thirdparty/mobile/binding/check',
  token: 'none',
  quiet: true,
})

/** Hands the profile that the chat app has of its user on to the order service. */
export const updateChatProfile = endpoint<{ userId: number; userInfo: object }>({
  base: 'apiAddress',
  get: 'uniapp/common/user/wechatinfo/update',
  quiet: true,
})

export const getSuggestedLocation = endpoint<{}, { countryCode?: string }>({
  base: 'commonurl',
  get: 'platform/suggested/location',
  token: 'none',
  quiet: true,
})

export interface Registration {
  mobile: string
  /** The digest of the password. */
  password: string
  /** The dial code. */
  areaCode: string
  nickName: string
  countryCode: string
  inviteUserId: string
}

export const register = endpoint<Registration>({ base: 'uloginAddress', post: 'mobile/register', token: 'header' })

/** Tells the operator's people something, and how they can reach who says it. */
export const sendFeedback = endpoint<{ userId: number; feedback: string; contact: string }>({
  base: 'apiAddress',
  post: 'feedback/record',
  token: 'header',
  quiet: true,
})
