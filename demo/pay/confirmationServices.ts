/*
 * Takes the app's word that a payment was made, and checks it with the bank before anything counts
 * as paid. For the chat app the first such message also makes the payment; for cards the bank's
 * receipts are fetched and credited again. Either way a debt turns paid only through a receipt.
 */
import { type Context, Hono } from 'hono'
import type { confirmChatPayment } from '@/checkout/pay/services'
import { answer, forUsersOf } from '../server/answer.ts'
import { insist } from '../server/refusal.ts'
import type { Sent } from '../server/request.ts'
import type { World } from '../world/world.ts'
import { meansOf } from './payTypes.ts'

const texts = {
  unknown: { en: 'There is no such payment', zh: '该支付不存在' },
  notYet: { en: "Your payment hasn't arrived yet", zh: '尚未收到您的付款' },
}

/** Hears that something was paid. Only what the bank or the chat app has counts, and counts once. */
export function confirmationServices(world: World) {
  const forUsers = forUsersOf(world)

  /** The chat app is on the phone: its payments are made with the first word of them. */
  const hearOfChat = forUsers(async (c, { info }) => {
    // The prepayId is the token of the bank's payment. The debt may be named by either of two
    // fields.
    const { prepayId = '', ...body } = await c.req.json<Sent<typeof confirmChatPayment> & { transactionId?: string }>()
    const debt = world.debts.of(info.userId, body.orderTransactionId ?? body.transactionId)
    const payment = world.bank.find(prepayId)
    const isByChat = payment && meansOf(payment.payType) === 'chat'
    // The payment must be for this very debt, and world.debts.of finds only the user's own.
    insist(debt && isByChat && payment.orderTransactionId === debt.orderTransactionId, texts.unknown)
    // The bank counts a payment at once, so asking again while the receipt is delayed doesn't
    // charge twice; the next line just refuses until it has arrived.
    if (!payment.times) world.bank.pay(payment)
    insist(debt.state === 'paid', texts.notYet)
    return answer<typeof confirmChatPayment>(c, null)
  })

  function askBank(c: Context) {
    // Receipts credited before are skipped by their id, so this can be repeated at will.
    for (const receipt of world.bank.receiptsFor(c.req.query('orderTransactionId') ?? '')) world.debts.credit(receipt)
    return answer<typeof confirmChatPayment>(c, null)
  }

  const ofOrders = '/divudodu/wxapi'
  const ofWallet = '/qorwallet/wxapi/wallet'
  return new Hono()
    .on(
      'POST',
      [
        `${ofOrders}/order/wechatpay/aftersuccess`,
        `${ofOrders}/order/wechatpay/vouchers/aftersuccess`,
        `${ofOrders}/unified/order/wechatpay/aftersuccess`,
        `${ofWallet}/wechatpay/aftersuccess`,
      ],
      hearOfChat,
    )
    .on(
      ['GET', 'POST'],
      [
        `${ofOrders}/order/creditcard/aftersuccess`,
        `${ofOrders}/order/creditcard/vouchers/aftersuccess`,
        `${ofWallet}/creditcard/topup/aftersuccess`,
      ],
      askBank,
    )
}
