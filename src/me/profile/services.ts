import { endpoint } from '@/app/services/http'
import type { UserInfo } from '@/app/session'

export const updateProfile = endpoint<{ userId: number; userInfo: Partial<UserInfo> }>({
  base: 'apiAddress',
  get: 'common/user/wechatinfo/update',
  quiet: true,
})

/** Makes a user with a complete profile a member. */
export const finishRegistration = endpoint<{ userId: number }>({
  base: 'apiAddress',
  get: 'user/member/register/finish',
  quiet: true,
})
