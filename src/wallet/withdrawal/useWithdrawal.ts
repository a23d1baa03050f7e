import { computed, ref, shallowRef } from 'vue'
import { cents, money } from '@/app/money'
import { isUnanswered } from '@/app/services/http'
import { endIntent } from '@/app/services/oncePerIntent'
import { useSession } from '@/app/session'
import { useForm } from '@/components/form/useForm'
import type { Outcome } from '@/components/list/outcome'
import { useLoaded } from '@/components/list/useLoaded'
import { showActionSheet, showModal, showToast } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'
import { getWithdrawable, getWithdrawalCards, withdraw, type WithdrawalCard } from '../services'

/** The partner keeps Singapore dollars. */
export const CURRENCY = 'S$'

interface Savings {
  left: number
  accounts: WithdrawalCard[]
}

const inWords = ({ yinhang: bank, cardnumber }: WithdrawalCard) =>
  t('withdrawal.card', { bank, digits: cardnumber.slice(-4) })

/** Why an amount can't be withdrawn, if so. */
function whyNot(amount: string, left: number): MessageKey | undefined {
  if (!amount) return 'withdrawal.noAmount'
  if (!(Number(amount) > 0 && Number(amount) <= left)) return 'withdrawal.notThere'
}

/** Sends money that a partner keeps for the user to one of their bank accounts. */
export function useWithdrawal() {
  const { once, sending } = useForm()

  const { data, state, load } = useLoaded(
    async (): Promise<Outcome<Savings>> => {
      const user = { user_id: useSession().userId }
      const [left, accounts] = await Promise.all([getWithdrawable(user), getWithdrawalCards(user)])
      if (!left.ok || !left.data || !accounts.ok) return { ok: false }
      return { ok: true, data: { left: Number(left.data.yue), accounts: accounts.data } }
    },
    { after: 'signIn', onReturn: true },
  )

  const accounts = computed(() => data.value?.accounts ?? [])
  const left = computed(() => data.value?.left)
  const amount = ref('')
  const chosen = shallowRef<WithdrawalCard>()
  /** If there is only one account, the user needn't choose it. */
  const account = computed(() => chosen.value ?? (accounts.value.length === 1 ? accounts.value[0] : undefined))
  const done = ref('')
  const fault = ref<string>()

  async function choose() {
    const index = await showActionSheet({
      title: t('withdrawal.to'),
      actions: accounts.value.map(inWords),
      chosen: accounts.value.indexOf(account.value!),
    })
    if (index !== undefined) chosen.value = accounts.value[index]
  }

  async function submit() {
    if (!account.value) return showToast(t('withdrawal.noCard'))
    const why = whyNot(amount.value, left.value!)
    if (why) {
      fault.value = t(why)
      return
    }
    const { yinhang: bankname, cardnumber } = account.value
    const request = { user_id: useSession().userId, jine: amount.value, bankname, cardnumber }
    const leftAfterwards = cents(left.value! - Number(amount.value))
    const reply = await withdraw(request, { loading: 'common.waiting' })
    if (!reply.ok) await load()
    // Only the answer may have got lost.
    const hasArrived = isUnanswered(reply) && left.value === leftAfterwards
    if (hasArrived) endIntent(request)
    if (reply.ok || hasArrived) {
      done.value = t('withdrawal.done', { amount: money(amount.value, CURRENCY), card: inWords(account.value) })
    } else await showModal({ content: reply.reason === 'refused' ? reply.message : t('withdrawal.lost') })
  }

  return { account, accounts, amount, choose, done, fault, inWords, left, load, sending, state, submit: once(submit) }
}
