import { computed, ref } from 'vue'
import { linkTo } from '@/app/links'
import { onNews } from '@/app/news'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { asUser } from '@/app/session/asUser'
import { useForm } from '@/components/form/useForm'
import { useLoaded } from '@/components/list/useLoaded'
import { homePage } from '@/home/routes'
import { showModal, showToast } from '@/kit/dialogs'
import { switchTab, usePage } from '@/kit/pages'
import { locale, t } from '@/locale'
import { deliveryFeeBargainPage } from '../routes'
import { cutFee, getBargainLink, getFeeBargain } from './services'

/** A delivery fee that friends can cut: for the user who ordered, and for the friends. */
export function useFeeBargain() {
  const { isOnTop, query } = usePage(deliveryFeeBargainPage)
  const { id = '', scene: cutTransactionId = String(id), countryCode } = query
  const session = useSession()
  /** The country of the order, for these calls only. The reader's own place stays as it is. */
  const ofOrder = () => ({ countryCode: countryCode || usePlace().countryCode })

  const {
    data: bargain,
    state,
    refusal,
    load,
  } = useLoaded(() =>
    getFeeBargain({ cutTransactionId, userId: session.userId, locale: locale.value, ...ofOrder() }, ofOrder()),
  )
  onNews(load)

  const isOwner = computed(() => Boolean(bargain.value?.isShareUser))
  /** What the user can do here. */
  const step = computed(() => {
    if (isOwner.value) return bargain.value!.canCut ? undefined : 'askFriends'
    return bargain.value?.canCut ? 'help' : 'orderToo'
  })

  /** Cuts the fee. Answers nothing if that is refused, as the session may have ended. */
  async function cut() {
    const {
      userId,
      userInfo: { nickName, avatarUrl = '' },
    } = session
    const reply = await cutFee(
      { cutTransactionId, userId, nickName: nickName || '***', avatarUrl },
      { loading: 'common.waiting', ...ofOrder() },
    )
    if (reply.reason === 'refused') return showToast(reply.message || t('bargain.failed'))
    if (reply.ok && !reply.data?.success) {
      await showModal({ content: reply.data?.message || t('bargain.failed') })
      if (isOnTop()) await switchTab(homePage)
      return true
    }
    if (reply.ok) showToast(t('bargain.done'), { icon: 'success', duration: 2000 })
    // If the answer got lost, this shows whether the fee was cut.
    await load()
    if (!reply.ok && step.value === 'help') await showModal({ content: t('bargain.failed') })
    return true
  }

  const help = useForm().once(async () => {
    const { userId } = session
    await asUser(async () => {
      // Someone who has just signed in may own the order, or may have helped before.
      if (session.userId !== userId) await load()
      return step.value !== 'help' || cut()
    })
  })

  const link = ref(linkTo(deliveryFeeBargainPage, { id: cutTransactionId, ...ofOrder() }))
  const isSharing = ref(false)
  async function askFriends() {
    isSharing.value = true
    const reply = await getBargainLink({ cutTransactionId, locale: locale.value }, ofOrder())
    if (reply.ok && reply.data) link.value = reply.data
  }

  return { bargain, state, refusal, load, isOwner, step, help, askFriends, isSharing, link }
}
