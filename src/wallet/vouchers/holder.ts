import { useSession } from '@/app/session'

/** The user in the words of the services that sell vouchers to him and take them back. */
export function holder() {
  const {
    userId,
    userInfo: { avatarUrl = '', nickName = '' },
  } = useSession()
  return { userId, nickName, userHeadImg: avatarUrl }
}
