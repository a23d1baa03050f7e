import { computed, reactive, shallowRef } from 'vue'
import { restaurantsOf } from '@/app/carts'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { useOrderSource } from '@/app/orderSource'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { useWallet } from '@/app/wallet'
import { platform } from '@/kit/device/phone'
import { showToast } from '@/kit/dialogs'
import { pause } from '@/kit/timing'
import { t } from '@/locale'
import { leavePayment, pay, tellOrders } from '../pay/pay'
import type { CheckoutProfile, Order } from '../profile'
import { orderBody } from './orderBody'
import type { OrderSubmitPayload } from './services'
import { askOrdersTab, askToRetry, useSending, type Sent, type TakenOrder } from './useSending'

/** The carts whose orders are being sent: also for who left a checkout meanwhile and comes back. */
const beingSent = reactive(new Set<string>())

/** Sends an order, and leads its user through the payment to his orders. `renew` is called where it is refused. */
export function usePlacing({ isNewYear, memoryKey, source, submit }: CheckoutProfile, renew: () => Promise<void>) {
  const session = useSession()
  const place = usePlace()
  const wallet = useWallet()
  const memory = useCheckoutMemory()
  const sending = useSending(memoryKey, submit)

  /** How it goes on, once the order is out. */
  const out = shallowRef<'paying' | 'done'>()
  const phase = computed(() => out.value ?? (beingSent.has(memoryKey) ? 'sending' : undefined))

  async function payFor(taken: TakenOrder) {
    const { orderTransactionId, orderSn, payAmountOrig: amount = 0, currencySign: currency, payType } = taken
    const payment = { orderTransactionId, orderSn, amount, currency, payType }
    tellOrders(payment)
    const end = await pay(payment, taken, { isNew: true, without: [] })
    if (end === 'away') return
    if (end === 'paid') {
      out.value = 'done'
      await pause(1000)
    } else if (end !== 'open') showToast(t('pay.orderWaits'), { duration: 5000 })
    await leavePayment(payment)
  }

  /** Sends it again as long as it gets lost and the user wants it. As it stays the same, the services know it again. */
  async function send(body: OrderSubmitPayload): Promise<Sent> {
    const outcome = await sending.send(body)
    return outcome === 'lost' && await askToRetry() ? send(body) : outcome
  }

  /** Waits for what becomes of an order, and goes on from there. */
  async function follow(sent: Promise<Sent>) {
    beingSent.add(memoryKey)
    const outcome = await sent
    beingSent.delete(memoryKey)
    if (outcome === 'lost') return
    if (outcome === 'unknown') await askOrdersTab()
    else if ('refused' in outcome) {
      showToast(outcome.refused || t('tips.orderFailure'), { duration: 3000 })
      await renew()
    } else {
      out.value = 'paying'
      memory.forgetOrder(memoryKey)
      source.clear()
      void wallet.load()
      await payFor(outcome.taken)
    }
  }

  return {
    /** Nothing as long as the order is still the user's to change. */
    phase,
    /** Goes on with an order that was sent before the app was loaded anew, where nobody has heard of it since. */
    async begin() {
      if (phase.value) return
      if (sending.wasLeft()) await follow(sending.findLeft(restaurantsOf(source.lines)))
      else await sending.begin()
    },
    send: (order: Order) => follow(send(orderBody(order, {
      userId: session.userId,
      openId: session.openId,
      userHeadImg: session.userInfo.avatarUrl,
      orderFrom: useOrderSource().current(),
      platform: platform(),
      region: place.countryCode,
      isAnnualDinner: isNewYear,
    }))),
  }
}
