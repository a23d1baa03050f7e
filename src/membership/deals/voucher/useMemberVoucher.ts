import { computed } from 'vue'
import { onNews } from '@/app/news'
import { hasMemberCard } from '@/app/ownMemberCards'
import { isUnanswered, mapReply } from '@/app/services/http'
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

  const loaded = useLoaded(
    async () => {
      const [voucher, member] = await Promise.all([
        getMemberVoucher({ voucherId, memberCardType }),
        hasMemberCard({ memberCardType }),
      ])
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
