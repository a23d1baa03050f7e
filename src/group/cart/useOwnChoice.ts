import { storeToRefs } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { sentLines, totalOf } from '@/app/carts'
import { useSession } from '@/app/session'
import { cartLines } from '@/checkout/cartLines'
import type { ChangedLine } from '@/checkout/profile'
import { platform } from '@/kit/device/phone'
import { showToast } from '@/kit/dialogs'
import { usePage } from '@/kit/pages'
import { pause } from '@/kit/timing'
import { t } from '@/locale'
import { returnTo } from '../returnTo'
import { groupCheckoutPage } from '../routes'
import { useRunningGroup } from '../runningGroup'
import { submitChoice } from '../services'
import { useGroup } from '../useGroup'

/** How long the user reads that it worked before the next page opens, in ms. */
const SUCCESS_TIME = 1000

/** The user's own dishes in the group, until they are submitted. */
export function useOwnChoice() {
  const group = useGroup()
  const session = useSession()
  const { isOnTop } = usePage()
  const source = cartLines(group.cartKey)
  const { inviter, remarks } = storeToRefs(useRunningGroup())
  const total = computed(() => totalOf(source.lines))

  /** One mandatory dish is enough, even if several restaurants have some. */
  const lacksMandatoryDish = computed(() => {
    const mandatory = source.shops.flatMap(({ mandatoryDishs = [] }) => mandatoryDishs)
    return mandatory.length > 0 && !source.lines.some(({ dishId }) => mandatory.includes(dishId))
  })

  const isSending = ref(false)
  /** Dishes that couldn't be submitted as they were. */
  const changedLines = shallowRef<ChangedLine[]>([])

  async function send() {
    const { nickName = '', avatarUrl: userHeadImg } = session.userInfo
    const wasChoosing = !group.hasChosen
    const reply = await submitChoice(
      {
        userId: session.userId,
        openId: session.openId,
        nickName,
        userHeadImg,
        inviteUserId: inviter.value,
        orderTransactionId: group.id,
        orderDishList: sentLines(source.lines),
        orderRestaurantList: source.shops,
        orderRemark: remarks.value.order,
        // Only the leader's words reach the rider.
        driverRemark: '',
        totalAmount: total.value,
        // Groups pay neither tax nor boxes.
        consumeTax: 0,
        packageFee: 0,
        status: 'finished',
        platform: platform(),
      },
      { loading: 'common.waiting' },
    )
    await group.refresh()
    if (reply.ok) return true
    const isRefused = reply.reason === 'refused'
    // The answer got lost, but the services have the choice.
    if (!isRefused && wasChoosing && group.hasChosen) return true
    showToast((isRefused && reply.message) || t('tips.commitFailed'), { duration: 3000 })
    if (isRefused) changedLines.value = (await source.check?.()) ?? []
    return false
  }

  async function submit() {
    if (isSending.value) return
    if (!source.lines.length) return showToast(t('cart.nogoods'))
    if (lacksMandatoryDish.value) return showToast(t('cart.mandatoryTips'))
    isSending.value = true
    if (await send()) {
      showToast(t('tips.commitSuccess'), { icon: 'success' })
      await pause(SUCCESS_TIME)
      if (isOnTop()) await returnTo(groupCheckoutPage)
    }
    isSending.value = false
  }

  return { source, remarks, total, lacksMandatoryDish, isSending, changedLines, submit }
}
