import { storeToRefs } from 'pinia'
import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { isFlashLine } from '@/app/carts'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { onNews } from '@/app/news'
import { handOver } from '@/app/orders/handOver'
import { useDefaultAddress, usePlace, type AddressInfo } from '@/app/place'
import { latest } from '@/app/services/http'
import { useSession } from '@/app/session'
import { asUser } from '@/app/session/asUser'
import { formatTime } from '@/app/time/clock'
import { now } from '@/app/time/now'
import { waitFor } from '@/app/waitFor'
import { showToast } from '@/kit/dialogs'
import { keepForReload, switchTab, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { ordersPage } from '@/orders/routes'
import { chooseAddress } from './address/chooseAddress'
import { findAddress, renewAddress } from './address/orderAddress'
import { moveToOrder } from './order/moveToOrder'
import { useCheckoutSubmission } from './order/useCheckoutSubmission'
import { usePayChoice } from './pay/choose/usePayChoice'
import type { ChangedLine, CheckoutOffer, CheckoutProfile, Draft, Order } from './profile'
import { renewCode } from './redPackets/renewCode'
import type { PromotionCode } from './routes'
import { useOrder } from './useOrder'
import { useTimesAndPrice } from './useTimesAndPrice'
import type { Way } from './ways'

/**
 * `asking`: times or a price are being loaded; the earlier ones stay on the screen. `failed`: they couldn't be loaded.
 * `sending`: the user has confirmed the order. `done`: it is paid, and the user is about to leave.
 */
export type Phase = 'asking' | 'ready' | 'failed' | 'sending' | 'done'

/** Most people change a count by several taps. The price is asked for when they pause for so long, in ms. */
const PAUSE = 300

/** An order from its lines until it is sent. What differs between the checkouts is in their profiles. */
export function useCheckout<Choices extends object, Fields extends object>(
  profile: CheckoutProfile<Choices, Fields>,
  preferredWay?: Way,
) {
  const { source } = profile
  const session = useSession()
  const place = usePlace()
  const memory = useCheckoutMemory()

  const { email, remarks, tableware } = storeToRefs(memory)
  const usualDraft: Draft = reactive({
    way: profile.ways.find((way) => way === preferredWay) ?? profile.ways[0]!,
    address: undefined,
    email,
    remarks,
    tableware,
    tip: 0,
    code: undefined,
    redPackets: [],
    usesWallet: Boolean(profile.startsWithWallet),
    payType: profile.pay.forgetsCash && memory.payType === 'CASH_PAY' ? '' : memory.payType,
    usesNewCard: false,
  })
  const draft = Object.assign(usualDraft, profile.choices)
  keepForReload(draft, ({ way, tip, redPackets }) => profile.ways.includes(way) && tip >= 0 && redPackets.every(Number))

  /** Lines that can't be ordered as they were in the cart. A dialog lists them. */
  const changedLines = shallowRef<ChangedLine[]>([])

  const timesAndPrice = useTimesAndPrice(profile, draft)
  const { countryCode, failure, isAsking, time, walletAndRates } = timesAndPrice
  const { order: present, obstacle, card, ...aboutOrder } = useOrder(profile, draft, timesAndPrice)
  const submission = useCheckoutSubmission(profile, renewAll)
  /** While it is being sent and paid, it stays as the user has confirmed it. By then its lines have left the cart. */
  const order = computed<Order<Choices>>((confirmed) =>
    submission.phase.value && confirmed?.quote ? confirmed : present.value,
  )
  const isConfirmingPrice = ref(false)
  const phase = computed<Phase>(() => {
    if (submission.phase.value) return submission.phase.value
    if (isConfirmingPrice.value) return 'sending'
    if (isAsking.value || isCheckingCode.value || (card.isLoading.value && order.value.price.toPay)) return 'asking'
    return failure.value ? 'failed' : 'ready'
  })

  async function refresh(...from: Parameters<typeof timesAndPrice.refresh>) {
    if (!submission.phase.value) await timesAndPrice.refresh(...from)
  }

  const questionAsText = () => JSON.stringify(timesAndPrice.question())

  /** The chosen address may have been changed or deleted since. */
  async function checkAddress() {
    const { address } = draft
    if (!address) return
    const renewed = await renewAddress(address)
    if (draft.address !== address) return
    const question = questionAsText()
    draft.address = renewed
    if (questionAsText() !== question) await refresh('times')
  }

  const isCheckingCode = ref(false)
  const renewLatest = latest(async (code: PromotionCode) => ({ code: await renewCode(code, order.value) }))

  /** The promotion code may have been used since, or be worth something else now. */
  async function checkCode() {
    const { code } = draft
    if (!code) return
    isCheckingCode.value = true
    const renewed = await renewLatest(code)
    if (!renewed) return
    if (draft.code === code) draft.code = renewed.code
    isCheckingCode.value = false
  }

  async function checkLines() {
    if (!source.lines.length) return
    const changed = await source.check?.()
    // Once the order is on its way, its lines no longer count.
    if (changed?.length && !submission.phase.value) changedLines.value = changed
  }

  /** The order was refused: something about it has changed. */
  async function renewAll() {
    void walletAndRates.renewWallet()
    await checkCode()
    await checkLines()
    await refresh('times')
  }

  // A counter may have just taken what the user bought in a flash sale.
  onNews(() => {
    if (!submission.phase.value && source.lines.some(isFlashLine)) void checkLines()
  })

  /** Most orders go to the default address, and nothing is sold out. So their times are loaded while that is being checked. */
  function loadLikelyTimes() {
    if (draft.address) return
    const address = chooseAddress({ byDefault: useDefaultAddress().address, place, countryCode: countryCode.value })
    if (!address) return
    draft.address = address
    return { address, question: questionAsText(), loaded: timesAndPrice.refresh('times') }
  }

  async function start() {
    // The app was reloaded while this order was being paid.
    const isPaid = handOver.read('paidOrder')?.checkout === profile.memoryKey
    if (!source.lines.length && isPaid) return switchTab(ordersPage)
    await waitFor('signIn')
    // Visitors have left, and keep their cart.
    if (session.isVisitor) return
    const checks = Promise.all([findAddress(countryCode.value), checkLines()])
    const likely = loadLikelyTimes()
    void walletAndRates.loadMissing()
    const [address] = await checks
    if (!draft.address || draft.address === likely?.address) draft.address = address
    const loaded = likely?.question === questionAsText() ? likely.loaded : timesAndPrice.refresh('times')
    void checkAddress()
    await loaded
    await submission.prepare()
  }

  // Lines are changed here, in other windows, by other people and on pages that add more.
  watch(
    () => JSON.stringify(source.lines),
    async () => {
      if (submission.phase.value) return
      const isOffered = profile.ways.includes(draft.way)
      if (!isOffered) draft.way = profile.ways[0]!
      await refresh(isOffered ? 'quote' : 'times', PAUSE)
      await checkCode()
    },
  )

  // The services say "Tomorrow" as of the day on which they answer.
  watch(
    () => formatTime(now(), 'yyyy-mm-dd', countryCode.value),
    () => time.value && refresh('times'),
  )

  usePage().onShow(({ first, answered }) => {
    // Visitors who had gone on to another page when their session began couldn't be asked to sign in.
    if (!first && session.isVisitor && session.accessToken) void start()
    if (first || answered || !session.isSignedIn) return
    void walletAndRates.renewWallet()
    void checkAddress()
    void refresh('times')
  })

  const canSubmit = () => phase.value === 'ready' && !obstacle.value

  async function submit() {
    if (!canSubmit()) return
    if (profile.withCuts) {
      const { toPay } = order.value.price
      isConfirmingPrice.value = true
      // Takes off what friends have cut off the delivery fee. It never costs more than what the user has confirmed.
      await timesAndPrice.takeOffCuts()
      isConfirmingPrice.value = false
      if (!canSubmit() || order.value.price.toPay > toPay) return showToast(t('checkout.changedMeanwhile'))
    }
    // Nothing may wait from here on, or the sheet that confirms the order closes and opens again.
    moveToOrder(order.value)
    timesAndPrice.ignoreLateAnswers()
    await submission.submit(order.value)
  }

  /** Loads what is missing. Where the session has ended, the user signs in first. */
  const retry = () =>
    asUser(async () => {
      await refresh('times')
      return phase.value === 'failed' ? undefined : true
    })

  const offer: CheckoutOffer = profile
  return {
    ...aboutOrder,
    ...usePayChoice(draft, card),
    offer,
    draft,
    order,
    obstacle,
    changedLines,
    phase,
    failure,
    time,
    rates: walletAndRates.rates,
    start,
    retry,
    submit,
    changeWay(way: Way) {
      draft.way = way
      draft.tip = 0
      showToast(t('cart.deliveryTypeChanged'))
      void refresh('times')
    },
    changeAddress(address: AddressInfo) {
      draft.address = address
      void refresh('times')
    },
    timesOn: timesAndPrice.timesOn,
    changeTime: timesAndPrice.changeTime,
    /** Friends may have brought the delivery fee down. */
    async updatePrice() {
      return submission.phase.value ? undefined : timesAndPrice.refreshInBackground()
    },
  }
}

export type Checkout = ReturnType<typeof useCheckout>
