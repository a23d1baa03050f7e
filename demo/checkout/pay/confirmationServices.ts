/*
 * Answers the messages that follow a payment, with chat routes and card routes. A chat message
 * must name the user's own debt and a chat payment for that same order; the bank then pays, and
 * success is reported only once the debt is paid. A card message only passes the bank's receipts
 * for an order on to the debts.
 */
import { type Context, Hono } from 'hono'
import type { confirmChatPayment } from '@/checkout/pay/services'
import { answer, forUsersOf } from '../../server/answer.ts'
import { insist } from '../../server/refusal.ts'
import type { Sent } from '../../server/request.ts'
import type { World } from '../../world/world.ts'
import { channelOf } from './payTypes.ts'
import { type Service, serviceFor } from './serviceFor.ts'

const texts = {
  unknown: { en: 'There is no such payment', zh: '该支付不存在' },
  notYet: { en: "Your payment hasn't arrived yet", zh: '尚未收到您的付款' },
}

/** Takes messages that something was paid. They count only if the bank or the chat app has the money, and only once. */
export function confirmationServices(world: World) {
  const forUsers = forUsersOf(world)

  /** Nobody plays the chat app here, so its payments are made when the first message comes. */
  const takeChatPayment = (...services: Service[]) =>
    forUsers(async (c, { info }) => {
      const { prepayId = '', ...body } = await c.req.json<
        Sent<typeof confirmChatPayment> & { transactionId?: string }
      >()
      const debt = world.debts.of(info.userId, body.orderTransactionId ?? body.transactionId)
      const payment = world.bank.find(prepayId)
      const isByChat = payment && channelOf(payment.payType) === 'chat'
      insist(debt && isByChat && payment.orderTransactionId === debt.orderTransactionId, texts.unknown)
      // Each route takes only its own services, so a top-up can't be confirmed at the address for
      // meals.
      insist(services.includes(serviceFor(world, debt)), texts.unknown)
      // A repeated message finds the payment already made and doesn't pay again, which would send
      // the same amount to the wallet.
      if (!payment.timesPaid) world.bank.pay(payment)
      // The bank may deliver with a delay, so having paid doesn't mean that the debt is settled
      // yet.
      insist(debt.state === 'paid', texts.notYet)
      return answer<typeof confirmChatPayment>(c, null)
    })

  function creditReceipts(c: Context) {
    // Receipts credited before are skipped by their id, and without receipts nothing changes.
    for (const receipt of world.bank.receiptsFor(c.req.query('orderTransactionId') ?? '')) world.debts.credit(receipt)
    return answer<typeof confirmChatPayment>(c, null)
  }

  const ofOrders = '/divudodu/wxapi'
  const ofWallet = '/qorwallet/wxapi/wallet'
  return new Hono()
    .post(`${ofOrders}/order/wechatpay/aftersuccess`, takeChatPayment('meals'))
    .post(`${ofOrders}/order/wechatpay/vouchers/aftersuccess`, takeChatPayment('vouchers'))
    .post(`${ofOrders}/unified/order/wechatpay/aftersuccess`, takeChatPayment('purchases', 'memberships'))
    .post(`${ofWallet}/wechatpay/aftersuccess`, takeChatPayment('topUps'))
    .on(
      ['GET', 'POST'],
      [
        `${ofOrders}/order/creditcard/aftersuccess`,
        `${ofOrders}/order/creditcard/vouchers/aftersuccess`,
        `${ofWallet}/creditcard/topup/aftersuccess`,
      ],
      creditReceipts,
    )
}
