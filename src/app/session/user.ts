import { locale } from '@/locale'
import { useCustomerService } from '../customerService'
import { latest, type Reply } from '../services/http'
import { registerPush, reportDevice } from './device'
import { readRecord } from './record'
import { getUserInfo, getUserPoints } from './services'
import { rememberUser, useSession } from './store'

/** Asks about the user. An answer that comes after somebody else has signed in counts as none. */
async function askAbout<Data>(ask: (userId: number) => Promise<Reply<Data> | undefined>) {
  const { userId, isStillHere } = rememberUser()
  const reply = userId ? await ask(userId) : undefined
  return reply?.ok && isStillHere() ? reply.data : undefined
}

/** Loads the profile. What the app knows of the user stays when it doesn't come, or is newer by then. */
export async function loadUserInfo() {
  const session = useSession()
  const before = session.userInfo
  const userInfo = await askAbout((userId) => getUserInfo({ userId }))
  if (!userInfo || session.userInfo !== before) return
  // Whoever signs in with a phone has had the account before.
  if (readRecord()?.type === 'mobile') userInfo.isNewUser = false
  session.userInfo = userInfo
}

const askForPoints = latest(getUserPoints)

export async function loadUserPoints() {
  const vipInfo = await askAbout((userId) => askForPoints({ userId, locale: locale.value }))
  if (vipInfo) useSession().vipInfo = vipInfo
}

/** What follows on every accepted sign-in. */
export function welcome() {
  void loadUserInfo()
  void loadUserPoints()
  void useCustomerService().findChat()
  void registerPush()
  void reportDevice()
}
