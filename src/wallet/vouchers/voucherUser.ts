import { useSession } from '@/app/session'

/** The user, as the services for vouchers want them described. */
export function voucherUser() {
  const {
    userId,
    userInfo: { avatarUrl = '', nickName = '' },
  } = useSession()
  return { userId, nickName, userHeadImg: avatarUrl }
}
