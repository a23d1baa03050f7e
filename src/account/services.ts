import { endpoint } from '@/app/services/http'

/** How the login service identifies a social account. */
export type SocialId = { openIdApp: string; unionId: string } | { appleId: string } | { facebookId: string }

/** Answers the mobile number that a social account is bound to, if any. */
export const checkBinding = endpoint<SocialId, { mobile?: string }>({
  base: 'loginAddress',
  post: 'order/thirdparty/mobile/binding/check',
  token: 'none',
  quiet: true,
})

/** Passes the user's profile in the chat app on to the order service. */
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
  /** As an MD5 digest. */
  password: string
  /** The dial code. */
  areaCode: string
  nickName: string
  countryCode: string
  inviteUserId: string
}

export const register = endpoint<Registration>({
  base: 'uloginAddress',
  post: 'mobile/register',
  token: 'header',
  forSigningIn: true,
  quiet: true,
})

/** Sends a message to the operator's staff. `contact` is how they can reach the user. */
export const sendFeedback = endpoint<{ userId: number; feedback: string; contact: string }>({
  base: 'apiAddress',
  post: 'feedback/record',
  token: 'header',
  quiet: true,
})
