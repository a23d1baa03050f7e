import { rememberUser, useSession, type UserInfo } from '@/app/session'
import type { MessageKey } from '@/locale'
import { updateProfile } from './services'

let saving = Promise.resolve(true)

/**
 * Changes the user's profile: first for the services, then here. They take it as a whole, so one change waits for the
 * other. Tells whether the profile of who uses the app now has it.
 */
export function saveProfile(changes: Partial<UserInfo>, otherwise: MessageKey = 'tips.saveFailed') {
  const session = useSession()
  const { userId, isStillHere } = rememberUser()

  async function save() {
    if (!isStillHere()) return false
    const { ok } = await updateProfile(
      { userId, userInfo: { ...session.userInfo, ...changes } },
      { loading: 'common.waiting', otherwise },
    )
    if (!ok || !isStillHere()) return false
    session.userInfo = { ...session.userInfo, ...changes }
    return true
  }

  return (saving = saving.then(save))
}
