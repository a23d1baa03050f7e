import { useSession } from '@/app/session'

/** The user in the words of the services that take vouchers from him. */
export function asUser() {
  const { userId, userInfo: { avatarUrl = '', nickName = '' } } = useSession()
  return { userId, nickName, userHeadImg: avatarUrl }
}
