import { ref, type ComputedRef } from 'vue'
import { signInPage } from '@/account/routes'
import { track } from '@/app/reports'
import { useSession } from '@/app/session'
import { waitFor } from '@/app/waitFor'
import { open, switchTab, usePage } from '@/kit/pages'
import { ordersPage } from '@/orders/routes'
import { membershipPage, membershipSignInPage } from '../routes'
import type { Card } from './findCard'

/** Lets the user buy a card. Visitors sign in first, and come back to the plans. */
export function useBuying(card: ComputedRef<Card | undefined>, load: () => Promise<unknown>) {
  const session = useSession()
  const page = usePage(membershipPage)
  const isChoosing = ref(false)
  const isWelcome = ref(Boolean(page.query.showSuccessDialog))

  /** A month for a code can be made longer by another one. Others are bought once. */
  const canBuy = () => !card.value?.held || card.value.isRedeemed

  async function comeBackToPlans() {
    await waitFor('session')
    if (!session.isSignedIn) return
    isChoosing.value = true
    await load()
    isChoosing.value = canBuy()
  }
  if (page.query.loginSucess) void comeBackToPlans()
  // A reload doesn't open anything again.
  if (page.query.loginSucess || page.query.showSuccessDialog) void page.forgetQuery()

  return {
    isChoosing,
    isWelcome,
    async subscribe() {
      track('toMemberCardSettlementPage', { activity: 'memberCard' })
      if (!session.isSignedIn) {
        const hasSignedIn = await (card.value?.isRedeemed
          ? open(signInPage)
          : open(membershipSignInPage, {}, { memberCardType: card.value?.type, FromPage: 'share' }))
        if (!hasSignedIn) return
        await load()
      }
      isChoosing.value = canBuy()
    },
    async welcome() {
      await load()
      if (card.value?.held) isWelcome.value = true
      // The services may give the card a little later. Its order is there already.
      else await switchTab(ordersPage)
    },
  }
}
