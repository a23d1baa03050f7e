import { loadUserInfo, rememberUser, useSession, type UserInfo } from '@/app/session'
import { showLoading, showToast } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'
import { updateProfile } from './services'

let saving = Promise.resolve(true)

/**
 * Saves changes of the user's profile, first in the services and then in the app. The services take only whole profiles, so
 * each change loads theirs first, and waits for the one before. Answers false if saving has failed or another user has
 * signed in.
 */
export function saveProfile(changes: Partial<UserInfo>, otherwise: MessageKey = 'tips.saveFailed') {
  const session = useSession()
  const { userId, isStillHere } = rememberUser()

  async function save() {
    if (!isStillHere()) return false
    const endLoading = showLoading('common.waiting')
    const isLoaded = await loadUserInfo()
    endLoading()
    if (!isStillHere()) return false
    if (!isLoaded) {
      showToast(t(otherwise), { icon: 'error' })
      return false
    }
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
