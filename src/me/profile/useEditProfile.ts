/*
 * Holds the edits of the profile form apart from the session until the user saves. Fields read an
 * edit first and the saved profile otherwise, so they fill in by themselves once `load` has
 * finished. `save` sends only the edits and the trimmed name, and closes the page when
 * `saveProfile` succeeds.
 */
import { computed, shallowRef } from 'vue'
import { useSession, type UserInfo } from '@/app/session'
import { useForm } from '@/components/form/useForm'
import { showToast } from '@/kit/dialogs'
import { usePage } from '@/kit/pages'
import { t } from '@/locale'
import { editProfilePage } from '../routes'
import { chooseGender } from './chooseGender'
import { saveProfile } from './saveProfile'
import { useProfile } from './useProfile'

export function useEditProfile() {
  const { answer } = usePage(editProfilePage)
  const session = useSession()
  const { state, load } = useProfile()

  const changes = shallowRef<Partial<UserInfo>>({})
  /** The saved value, until the user changes it. */
  const field = <Name extends keyof UserInfo>(name: Name) =>
    computed<Partial<UserInfo>[Name]>({
      // With `??`, an emptied text or gender 0 counts as a change; `||` would bring the saved
      // value back.
      get: () => changes.value[name] ?? session.userInfo[name],
      set: (value) => {
        // The ref is shallow, so only a new object makes the fields update.
        changes.value = { ...changes.value, [name]: value }
      },
    })
  const nickName = field('nickName')
  const gender = field('gender')

  const { once, refuse, sending } = useForm()
  const save = once(async () => {
    const name = nickName.value?.trim()
    if (!name) return refuse('nickName', 'my.nicknameTip')
    if (!(await saveProfile({ ...changes.value, nickName: name }))) return
    showToast(t('tips.saveSuccess'), { icon: 'success' })
    await answer()
  })

  async function changeGender() {
    // Choosing nothing gives undefined, which keeps the current gender.
    gender.value = (await chooseGender(gender.value)) ?? gender.value
  }

  return {
    state,
    load,
    avatar: computed(() => session.userInfo.avatarUrl),
    nickName,
    gender,
    changeGender,
    favoriteFood: field('favoriteFood'),
    forbidFood: field('forbidFood'),
    save,
    sending,
  }
}
