import { locale } from '@/locale'
import { getContactUrl } from '../customerService'
import { registerPush, uploadVersion } from '../reports'
import { getUserInfo, getUserPoints } from './services'
import { useSession } from './store'

/** Loads the profile. What the app knows of the user stays when it doesn't come. */
export async function loadUserInfo() {
  const session = useSession()
  const { userId } = session
  if (!userId) return
  const reply = await getUserInfo({ userId })
  if (reply.ok && reply.data && session.userId === userId) session.userInfo = reply.data
}

export async function loadUserPoints() {
  const session = useSession()
  const { userId } = session
  if (!userId) return
  const reply = await getUserPoints({ userId, locale: locale.value })
  if (reply.ok && reply.data && session.userId === userId) session.vipInfo = reply.data
}

/** What follows on every accepted sign-in. */
export function welcome() {
  void loadUserInfo()
  void loadUserPoints()
  void getContactUrl()
  void registerPush()
  uploadVersion()
}
