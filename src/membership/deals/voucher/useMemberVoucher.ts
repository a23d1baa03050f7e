import { computed } from 'vue'
import { onNews } from '@/app/news'
import { hasMemberCard } from '@/app/ownMemberCards'
import { isUnanswered, mapReply } from '@/app/services/http'
import { loadUserInfo, useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import { usePage } from '@/kit/pages'
import { memberVoucherPage } from '../../routes'
import { getMemberVoucher } from '../services'
import { useRedemption } from './useRedemption'

/** The voucher of a page, and whether its user is a member, who alone can use it. */
export function useMemberVoucher() {
  const {
    couponType = '',
    isUsed: isUsedBefore,
    memberCardType = 'memberCard',
    voucherId,
  } = usePage(memberVoucherPage).query

  const ask = () => Promise.all([getMemberVoucher({ voucherId, memberCardType }), hasMemberCard({ memberCardType })])

  const loaded = useLoaded(
    async () => {
      const session = useSession()
      const { accessToken, isSignedIn } = session
      let [voucher, member] = await ask()
      if (isSignedIn && member.ok && !member.data) {
        // The services may take a member whose session has ended for a stranger. This call is refused then, which renews it.
        await loadUserInfo()
        if (session.accessToken !== accessToken) [voucher, member] = await ask()
      }
      if (isUnanswered(member)) return member
      return mapReply(voucher, (data) => ({
        ...data,
        vouchersCodeId: String(data.vouchersCodeId ?? ''),
        isMember: member.ok && Boolean(member.data),
      }))
    },
    { onReturn: true },
  )
  // The membership may end while the user is at the counter.
  onNews(loaded.load)
  const redemption = useRedemption({ voucherId, memberCardType, couponType }, loaded.load)

  const isMember = computed(() => Boolean(loaded.data.value?.isMember))
  const isUsed = computed(() => isUsedBefore === 'true' || redemption.wasUsed.value)
  return {
    voucher: loaded.data,
    state: loaded.state,
    refusal: loaded.refusal,
    load: loaded.load,
    redemption,
    isMember,
    isUsed,
    canUse: computed(() => isMember.value && !isUsed.value && loaded.refusal.value === undefined),
  }
}
