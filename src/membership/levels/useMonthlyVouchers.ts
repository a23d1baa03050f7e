import { computed } from 'vue'
import { onNews } from '@/app/news'
import { useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import { showToast } from '@/kit/dialogs'
import { locale, t } from '@/locale'
import { claimVoucher, getMonthlyVouchers, isDone, type MemberVoucher } from './services'

export function useMonthlyVouchers() {
  const session = useSession()
  const { data, state, load } = useLoaded(() => getMonthlyVouchers({ userId: session.userId, locale: locale.value }), {
    after: ['signIn', 'place'],
    onReturn: true,
  })
  onNews(load)
  const vouchers = computed(() => data.value?.redPackages ?? [])

  async function claim({ promotionId }: MemberVoucher) {
    const reply = await claimVoucher({
      userId: session.userId,
      voucherId: promotionId,
      activityType: data.value?.activity?.activityType ?? '',
    })
    await load()
    // The answer may have got lost.
    const isClaimed = vouchers.value.some((each) => each.promotionId === promotionId && each.obtained !== 'N')
    if (isClaimed || (reply.ok && isDone(reply.data))) showToast(t('utran.a4'), { icon: 'success' })
    else showToast((reply.ok ? reply.data?.message : reply.message) || t('utran.a5'))
  }

  return { vouchers, state, load, claim }
}
