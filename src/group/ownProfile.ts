import { loadUserInfo, useSession } from '@/app/session'
import { locale } from '@/locale'

/** How the user appears to the others in a group. */
export async function ownProfile() {
  const session = useSession()
  // It isn't loaded yet right after a sign-in.
  if (session.userInfo.avatarUrl === undefined) await loadUserInfo()
  const { nickName = '', avatarUrl: userHeadImg } = session.userInfo
  return { userId: session.userId, nickName, userHeadImg, locale: locale.value }
}
