import { computed, reactive, shallowRef } from 'vue'
import type { PaidKind } from '@/app/handOver'
import { rememberUser } from '@/app/session'
import { useWallet } from '@/app/wallet'
import { showToast } from '@/kit/dialogs'
import { pause } from '@/kit/timing'
import { t } from '@/locale'
import { leavePayment, pay, tellOrders } from '../pay/pay'
import { askToRetry, useSending, type Priced, type Sending, type Sent, type TakenOrder } from './useSending'

/** The keys of what is being sent: also for who left its page meanwhile and comes back. */
const beingSent = reactive(new Set<string>())

export interface Placing<Body, Listed> extends Sending<Body, Listed> {
  kind?: PaidKind
  /** It was taken. Without `body` it was sent before the app was loaded anew. */
  finish: (taken: TakenOrder, body?: Body) => void
  /** It was refused: something isn't any more as it was. */
  renew: () => Promise<unknown>
  /** Nobody can tell whether it arrived: asks the user to look among his orders. */
  lookUp: () => Promise<unknown>
}

/** Sends an order, and leads its user through the payment to his orders. */
export function usePlacing<Body extends Priced, Listed extends TakenOrder>({
  kind,
  finish,
  renew,
  lookUp,
  ...order
}: Placing<Body, Listed>) {
  const wallet = useWallet()
  const sending = useSending(order)
  type IsSame = (order: Listed) => boolean

  /** How it goes on, once the order is out. */
  const out = shallowRef<'paying' | 'done'>()
  const phase = computed(() => out.value ?? (beingSent.has(order.key) ? 'sending' : undefined))

  async function payFor(taken: TakenOrder) {
    const { orderTransactionId, orderSn, payAmountOrig: amount = 0, currencySign: currency, payType } = taken
    const payment = { orderTransactionId, orderSn, amount, currency, payType, pagefrom: kind }
    tellOrders(payment)
    const { isStillHere } = rememberUser()
    const end = await pay(payment, taken, { isNew: true, without: [] })
    if (end === 'away' || !isStillHere()) return
    if (end === 'paid') {
      out.value = 'done'
      await pause(1000)
    } else if (end !== 'open') showToast(t('pay.orderWaits'), { duration: 5000 })
    await leavePayment(payment)
  }

  /** Sends it again as long as it gets lost and the user wants it. As it stays the same, the services know it again. */
  async function send(body: Body, isSame: IsSame): Promise<Sent> {
    const { isStillHere } = rememberUser()
    const outcome = await sending.send(body, isSame)
    return outcome === 'lost' && isStillHere() && (await askToRetry()) ? send(body, isSame) : outcome
  }

  /** Waits for what becomes of an order, and goes on from there. */
  async function follow(sent: Promise<Sent>, body?: Body) {
    const { isStillHere } = rememberUser()
    beingSent.add(order.key)
    const outcome = await sent
    beingSent.delete(order.key)
    if (outcome === 'lost' || !isStillHere()) return
    if (outcome === 'unknown') await lookUp()
    else if ('refused' in outcome) {
      showToast(outcome.refused || t('tips.orderFailure'), { duration: 3000 })
      await renew()
    } else {
      out.value = 'paying'
      finish(outcome.taken, body)
      void wallet.load()
      await payFor(outcome.taken)
    }
  }

  return {
    /** Nothing as long as the order is still the user's to change. */
    phase,
    /** Goes on with an order that was sent before the app was loaded anew, where nobody has heard of it since. */
    async begin(isSame: IsSame) {
      if (phase.value) return
      if (sending.wasLeft()) await follow(sending.findLeft(isSame))
      else await sending.begin()
    },
    /** `isSame` tells which of the user's orders are of the same things. */
    send: (body: Body, isSame: IsSame) => follow(send(body, isSame), body),
  }
}
