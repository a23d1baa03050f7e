import { locale } from '@/locale'
import { useCustomerService } from '../contact/customerService'
import { latest, type Reply } from '../services/http'
import { reportDevice } from './device'
import { readRecord } from './record'
import { getUserInfo, getUserPoints } from './services'
import { rememberUser, useSession } from './store'

/** Asks about the user. Ignores the answer if somebody else has signed in meanwhile. */
async function askAbout<Data>(ask: (userId: number) => Promise<Reply<Data> | undefined>) {
  const { userId, isStillHere } = rememberUser()
  const reply = userId ? await ask(userId) : undefined
  return reply?.ok && isStillHere() ? reply.data : undefined
}

/**
 * Loads the profile. The current one stays if this fails, or if it was changed meanwhile. Returns whether the services
 * answered.
 */
export async function loadUserInfo() {
  const session = useSession()
  const current = session.userInfo
  const userInfo = await askAbout((userId) => getUserInfo({ userId }))
  if (!userInfo || session.userInfo !== current) return Boolean(userInfo)
  // Users who sign in with a phone number had the account before.
  if (readRecord()?.type === 'mobile') userInfo.isNewUser = false
  session.userInfo = userInfo
  return true
}

const askForPoints = latest(getUserPoints)

export async function loadUserPoints() {
  const vipInfo = await askAbout((userId) => askForPoints({ userId, locale: locale.value }))
  if (vipInfo) useSession().vipInfo = vipInfo
}

/** Loads what the app needs for a user who has just signed in. */
export function setUpForUser() {
  void loadUserInfo()
  void loadUserPoints()
  void useCustomerService().findChat()
  void reportDevice()
}
