import { computed, ref } from 'vue'
import { addressBookPage } from '@/account/routes'
import { whenSignedIn } from '@/account/whenSignedIn'
import { splitAddress, useDefaultAddress } from '@/app/place'
import { autoLogin, loadUserInfo, loadUserPoints, useSession } from '@/app/session'
import { useForm } from '@/components/form/useForm'
import { useLoaded } from '@/components/list/useLoaded'
import { showModal, showToast } from '@/kit/dialogs'
import { open, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { profilePage } from '../routes'
import { finishRegistration } from './services'
import { useLeaving } from './useLeaving'

export function useProfile() {
  const { query, title, answer } = usePage(profilePage)
  const isForMembership = Boolean(query.vip)
  if (isForMembership) title.value = t('vip.cmTitle')

  const session = useSession()
  const userInfo = computed(() => session.userInfo)
  const defaultAddress = useDefaultAddress()
  const address = computed(() => (defaultAddress.address ? splitAddress(defaultAddress.address) : ''))

  const { state, load } = useLoaded(
    async () => {
      await Promise.all([loadUserInfo(), defaultAddress.load()])
      return session.isSignedIn ? { ok: true, data: true } : { ok: false }
    },
    { after: whenSignedIn },
  )

  async function chooseAddress() {
    const chosen = await open(addressBookPage, { navigationType: 2 })
    if (chosen) await defaultAddress.set(chosen)
  }

  const { once, sending } = useForm()
  const agrees = ref(true)

  const finish = once(async () => {
    if (!userInfo.value.nickName) return showToast(t('my.tips.nextNick'))
    if (!userInfo.value.mobile) return showToast(t('my.tips.bind'))
    if (!address.value) return showToast(t('my.tips.add'))
    const { ok } = await finishRegistration(
      { userId: session.userId },
      { loading: 'common.waiting', otherwise: 'tips.requestFailed' },
    )
    if (!ok) return
    showToast(t('tips.finished'), { icon: 'success' })
    void loadUserPoints()
    await answer()
  })

  const leave = useLeaving()

  async function logOut() {
    if (await showModal({ title: t('my.logout'), content: t('my.logoutTip'), showCancel: true })) await leave()
  }

  return {
    /** Nobody could be signed in: the services can't be reached. */
    hasFailed: computed(() => state.value === 'failed' && !session.isSignedIn),
    retry: () => autoLogin().then(load),
    userInfo,
    address,
    chooseAddress,
    isForMembership,
    agrees,
    finish,
    sending,
    logOut,
  }
}
