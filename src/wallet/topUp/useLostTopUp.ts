import { mapReply } from '@/app/services/http'
import { useSession } from '@/app/session'
import type { Needed } from '@/app/waitFor'
import { getTransactions } from '@/app/wallet'
import { useLoaded } from '@/components/list/useLoaded'
import { locale } from '@/locale'
import { amountOf, goesOut } from '../transactions/transaction'

async function getIncome(countryCode?: string) {
  const { userId } = useSession()
  const reply = await getTransactions({ userId, locale: locale.value, pageNo: 1, pageSize: 20 }, { countryCode })
  return mapReply(reply, (transactions) => transactions.filter((transaction) => !goesOut(transaction)))
}

/** Finds a top-up whose answer got lost: it is among the wallet's transactions now, but wasn't when the page was opened. */
export function useLostTopUp(after: Needed, countryCode?: string) {
  const { data: earlier } = useLoaded(() => getIncome(countryCode), { after, isExtra: true })
  return {
    async hasArrived(amount: number) {
      const income = await getIncome(countryCode)
      if (!income.ok || !earlier.value) return false
      const earlierIds = earlier.value.map(({ transactionId }) => transactionId)
      return income.data.some((one) => amountOf(one) === amount && !earlierIds.includes(one.transactionId))
    },
  }
}
