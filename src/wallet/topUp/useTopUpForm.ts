import { computed, reactive, ref } from 'vue'
import { usePlace } from '@/app/place'
import { currencyOf } from '@/app/place/currencyOf'
import { isUnanswered } from '@/app/services/http'
import { endIntent } from '@/app/services/oncePerIntent'
import { useSession } from '@/app/session'
import type { Needed } from '@/app/waitFor'
import { useCard } from '@/checkout/pay/cards/useCard'
import { nameOfPayType, type PayCode } from '@/checkout/pay/choose/payNames'
import { usablePayTypes, type PayType } from '@/checkout/pay/choose/payTypes'
import { pay } from '@/checkout/pay/pay'
import { useTopUpEntrance } from '@/checkout/pay/useTopUp'
import { useForm } from '@/components/form/useForm'
import { useLoaded } from '@/components/list/useLoaded'
import { platform } from '@/kit/device/phone'
import { showModal, showToast } from '@/kit/dialogs'
import { back, open, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { topUpPage, transactionsPage } from '../routes'
import { getTopUpHint, getTopUpPayTypes, getTopUpTiers, OPERATOR, topUp, type TopUpPayload } from '../services'
import { useLostTopUp } from './useLostTopUp'

const CARD = 'CREDITCARD_PAY'
/** The minimum for cards in Singapore dollars. Elsewhere the services check it. */
const LEAST_BY_CARD = 50
/** A wallet can't be topped up from itself, or in cash. */
const without: PayCode[] = ['WALLET_PAY', 'CASH_PAY']
/** Offered if the services don't answer. */
const usualPayTypes: PayType[] = [{ payTypeCode: 'PAY_NOW' }]

/** The form for topping up the wallet. Afterwards it leads back to the page before. */
export function useTopUpForm() {
  const {
    query: { countryCode },
    isOnTop,
  } = usePage(topUpPage)
  const there = { countryCode }
  const currency = computed(() => currencyOf({ countryCode: countryCode || usePlace().countryCode }))
  const { once, refuse, sending } = useForm()

  /** The place decides whether the wallet can be topped up, and in which currency. */
  const after: Needed = ['signIn', 'place']
  const entrance = useTopUpEntrance({ after, countryCode })
  const lostTopUp = useLostTopUp(after, countryCode)
  const { data: offered, state, load: loadPayTypes } = useLoaded(() => getTopUpPayTypes({}, there), { after })
  const { data: hint, load: loadHint } = useLoaded(() => getTopUpHint({ restaurantId: OPERATOR }, there), {
    after,
    isExtra: true,
  })
  const { data: tiers, ...tiersProgress } = useLoaded(() => getTopUpTiers({ restaurantId: OPERATOR }, there), { after })

  const amount = ref('')
  const agrees = ref(false)
  const chosen = ref<string>()
  const isAnswered = computed(() => ['done', 'failed'].includes(state.value))
  const payTypes = computed(() =>
    usablePayTypes(isAnswered.value ? (offered.value?.topupPayTypeList ?? usualPayTypes) : [], without),
  )
  const payType = computed(
    () => payTypes.value.find(({ payTypeCode }) => payTypeCode === chosen.value) ?? payTypes.value[0],
  )
  const cardChoice = reactive({ usesNewCard: false })
  const card = useCard(() => payType.value?.payTypeCode, cardChoice)
  const isByCard = computed(() => payType.value?.payTypeCode === CARD)
  const least = computed(() => (isByCard.value && currency.value === 'S$' ? LEAST_BY_CARD : 0))

  function submit() {
    if (!payType.value) return showToast(t('topUp.noPayType'))
    if (!agrees.value) return showToast(t('wallet.RechargePolicy2'))
    if (!(Number(amount.value) > 0)) return refuse('amount', 'wallet.recharge')
    if (Number(amount.value) < least.value) return refuse('amount', 'topUp.leastByCard')
    if (card.isMissing.value) return card.pick()
    return send(payType.value, Number(amount.value))
  }

  async function send(payType: PayType, issueAmount: number) {
    const { openId, userId } = useSession()
    const userToStripeId = isByCard.value ? (card.card.value?.id ?? '') : undefined
    const request: TopUpPayload = {
      userId,
      openId,
      // The services get their own words back.
      issueTypeDesc: payType.payTypeDesc || nameOfPayType(payType),
      issueAmount,
      issueAmountOrig: issueAmount,
      currencySign: currency.value,
      payType: payType.payTypeCode,
      remark: 'Topup-System-Wallet',
      restaurantId: OPERATOR,
      restaurantType: 'restaurant',
      userToStripeId,
      platform: platform(),
    }
    const reply = await topUp(request, { ...there, loading: 'common.waiting' })

    if (isUnanswered(reply) && userToStripeId) {
      if (!(await lostTopUp.hasArrived(issueAmount))) return showTransactions()
      endIntent(request)
      return finish()
    }
    // The user has left and doesn't want to pay any more. If a card was charged, the balance shows it.
    if (!isOnTop()) return
    if (!reply.ok || !reply.data) return showToast(reply.message || t('tips.requestFailed'))
    const { transactionId, payType: code } = reply.data
    const payment = {
      orderTransactionId: transactionId,
      orderSn: transactionId,
      amount: issueAmount,
      currency: currency.value,
      payType: code,
      pagefrom: 'topup',
    } as const
    const outcome = await pay(payment, reply.data, { isNew: true, without })

    if (outcome === 'cancelled') showToast(t('topUp.cancelled'))
    if (outcome === 'failed') showToast(t('topUp.failed'))
    if (outcome === 'paid') await finish()
    if (outcome === 'open') await leave()
  }

  async function finish() {
    showToast(t('tips.topupSuccess'), { icon: 'success' })
    await leave()
  }

  /** The answer got lost, and the card may have been charged. The user should look before trying again. */
  async function showTransactions() {
    await showModal({ title: t('topUp.lostTitle'), content: t('topUp.lost'), confirmText: t('wallet.detail') })
    await leave()
    void open(transactionsPage)
  }

  const leave = async () => {
    if (isOnTop()) await back()
  }

  return {
    entrance,
    currency,
    hint,
    tiers,
    tiersState: tiersProgress.state,
    /** The services refuse to answer if there are no rewards. */
    hasNoTiers: computed(() => tiersProgress.refusal.value !== undefined),
    /** Loads the amounts and the ways to pay again. */
    loadOffers: () => Promise.all([loadPayTypes(), loadHint(), tiersProgress.load()]),
    amount,
    agrees,
    payTypes,
    payType,
    least,
    isBusy: computed(() => sending.value || card.isLoading.value),
    cardInWords: card.inWords,
    pickCard: card.pick,
    payBy(code: string) {
      if (code !== payType.value?.payTypeCode) cardChoice.usesNewCard = false
      chosen.value = code
      void card.askForCard()
    },
    submit: once(async () => submit()),
  }
}
