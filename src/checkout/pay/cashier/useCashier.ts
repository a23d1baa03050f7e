import { computed, ref, shallowRef, watch } from 'vue'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { onNews } from '@/app/news'
import { usePlace } from '@/app/place'
import { countryOf } from '@/app/place/currencyOf'
import { isUnanswered } from '@/app/services/http'
import { useWallet } from '@/app/wallet'
import type { Outcome } from '@/components/list/outcome'
import { useLoaded } from '@/components/list/useLoaded'
import { showModal, showToast } from '@/kit/dialogs'
import { open, usePage } from '@/kit/pages'
import { pause } from '@/kit/timing'
import { t } from '@/locale'
import { topUpPage } from '@/wallet/routes'
import { useCard } from '../cards/useCard'
import type { PayCode } from '../choose/payNames'
import { usablePayTypes } from '../choose/payTypes'
import { notifyOrdersTab } from '../endings'
import { isPaid } from '../isPaid'
import { useMoneyUnderWay } from '../moneyUnderWay'
import { leavePayment, pay } from '../pay'
import { paymentKindOf } from '../paymentKinds'
import type { UnpaidOrder } from '../services'
import { GOOD_NEWS_TIME } from '../usePayment'
import type { CashierSource } from './sources'

/** Nothing is left to pay, for the reason that the services give. */
interface Closed {
  why: string
}

/** Pays for an order that was placed earlier. It may be paid or cancelled elsewhere at any time. */
export function useCashier(source: CashierSource, orderTransactionId: string) {
  const { find, start: startPayment, without } = source
  const wallet = useWallet()
  const underWay = useMoneyUnderWay()
  const { isOnTop } = usePage()

  const { data, state, load } = useLoaded(findOrder, { after: 'signIn', onReturn: true })
  const order = computed(() => (data.value && 'payTypeList' in data.value ? data.value : undefined))
  const closed = computed(() => (data.value && 'why' in data.value ? data.value : undefined))
  const currency = computed(() => order.value?.currencySign ?? usePlace().currency)
  /** The kind of order, from the services' last answer. They no longer name it once the order is paid or cancelled. */
  let pagefrom = source.kindOf({})

  const isPaying = ref(false)
  // A payment that is going on finds out by itself how it ends.
  onNews(() => isPaying.value || load())

  /** `paid`: the page leads to the order by itself. `bought`: the user chooses where to go. */
  const end = shallowRef<'paid' | 'bought'>()
  const leave = () => leavePayment({ orderTransactionId, pagefrom })

  async function finish() {
    if (end.value) return
    const { givesRedPackets, welcomesBuyer } = paymentKindOf(pagefrom)
    if (welcomesBuyer) notifyOrdersTab({ orderTransactionId, pagefrom })
    end.value = givesRedPackets ? 'bought' : 'paid'
    if (end.value === 'bought') return
    await pause(GOOD_NEWS_TIME)
    if (isOnTop()) await leave()
  }

  async function findOrder(): Promise<Outcome<UnpaidOrder | Closed>> {
    const reply = await find(orderTransactionId)
    if (isUnanswered(reply)) return reply
    const unpaid = reply.ok ? reply.data : undefined
    if (unpaid) {
      pagefrom = source.kindOf(unpaid)
      // The order may be from another country than the user is in now.
      await wallet.load([], countryOf(unpaid.currencySign))
      return { ok: true, data: unpaid }
    }
    if (await isPaid({ orderTransactionId, pagefrom })) void finish()
    return { ok: true, data: { why: reply.message } }
  }

  const isBalanceTooLow = computed(() => {
    const { balance } = wallet
    return Boolean(order.value && balance !== undefined && order.value.payAmountOrig > balance)
  })
  const payTypes = computed(() => usablePayTypes(order.value?.payTypeList ?? [], without))
  /** Begins with the way that the user chose last. */
  const chosen = ref(useCheckoutMemory().payType)
  const payType = computed(
    () =>
      payTypes.value.find(
        ({ payTypeCode }) => payTypeCode === chosen.value && !(payTypeCode === 'WALLET_PAY' && isBalanceTooLow.value),
      )?.payTypeCode,
  )
  const card = useCard(() => (payType.value === 'NETS' ? payType.value : undefined))

  async function choose(code: PayCode) {
    chosen.value = code
    if (code === 'NETS') return card.askForCard()
    if (code !== 'WALLET_PAY' || !isBalanceTooLow.value) return
    await open(topUpPage, { countryCode: wallet.countryCode })
    await load()
  }

  /** Asks the user before they pay again for an order whose money may be on its way. It may also arrive meanwhile. */
  async function mayPay() {
    if (!underWay.orders.includes(orderTransactionId)) return true
    const question = new AbortController()
    const stopWatching = watch(closed, () => question.abort())
    const paysAgain = await showModal({
      content: t('cashier.twice'),
      confirmText: t('cashier.again'),
      showCancel: true,
      cancelText: t('cashier.wait'),
      signal: question.signal,
    })
    stopWatching()
    if (paysAgain) underWay.remove(orderTransactionId)
    else void load()
    return paysAgain
  }

  async function submit() {
    if (isPaying.value || !order.value || !payType.value) return
    if (card.isMissing.value) return card.pick()
    if (!(await mayPay()) || isPaying.value || !order.value) return
    isPaying.value = true
    await payBy(payType.value, order.value)
    isPaying.value = false
  }

  async function payBy(code: PayCode, { orderSn, payAmountOrig: amount, qrCodeInBase64 }: UnpaidOrder) {
    // The wallet pays at once, also if the answer gets lost or the app is reloaded.
    if (code === 'WALLET_PAY') underWay.add(orderTransactionId)
    const reply = await startPayment(orderTransactionId, code)
    if (reply.ok || reply.reason === 'refused') underWay.remove(orderTransactionId)
    if (!reply.ok || !reply.data?.success) {
      // It may be paid all the same: in another window, or by this call if only its answer got lost.
      await load()
      if (!order.value) return
      showToast(reply.message || t('order.paymentRequestFaild'))
      return
    }
    const answer = reply.data
    if (code === 'PAY_NOW') answer.qrCodeInBase64 ??= qrCodeInBase64
    const payment = {
      orderTransactionId,
      orderSn: answer.orderSn ?? orderSn,
      amount,
      currency: currency.value,
      payType: code,
      pagefrom,
    }
    const outcome = await pay(payment, answer, { isNew: false, without })
    if (outcome === 'paid') await finish()
    else if (outcome === 'open') await leave()
    else if (outcome === 'failed') showToast(t('order.payFail'))
  }

  return {
    order,
    closed,
    currency,
    state,
    payTypes,
    payType,
    isBalanceTooLow,
    canPay: computed(() => Boolean(payType.value) && !isPaying.value && !card.isLoading.value),
    end,
    balance: computed(() => wallet.balance),
    /** The chosen card in words, if the way to pay needs one. */
    card: card.inWords,
    load,
    choose,
    submit,
    leave,
  }
}

export type Cashier = ReturnType<typeof useCashier>
