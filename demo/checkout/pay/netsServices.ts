/*
 * Keeps each user's NETS cards and debits them for open debts. A card has to be registered before
 * it can pay, and its last four digits connect the two steps. Small amounts are charged at once;
 * from the limit on, the first request only gets a token, and a second one has to bring it back.
 * The charge gives a receipt, which is credited to the debt straight away.
 */
import { randomUUID } from 'node:crypto'
import { Hono } from 'hono'
import type { debitNetsCard, getNetsCards, registerNetsCard, removeNetsCard } from '@/checkout/pay/services'
import { answer, byNewService, forUsersOf } from '../../server/answer.ts'
import { insist } from '../../server/refusal.ts'
import type { Sent } from '../../server/request.ts'
import type { World } from '../../world/world.ts'

const texts = {
  unreadable: { en: "This card can't be read", zh: '无法识别该银行卡' },
  noCard: { en: 'Please add your NETS card first', zh: '请先添加NETS银行卡' },
  amount: { en: 'Your card was debited by another amount', zh: '扣款金额与订单不符' },
}

/** From this amount on, the first word of a card isn't enough. */
const DOUBTED_FROM = 50

/** Cards that the phone debits. Real phones encrypt what they send; here it is plain text. */
export function netsServices(world: World) {
  const forUsers = forUsersOf(world)
  const cardsOf = (userId: number) => world.netsCards.get(userId) ?? []
  return new Hono()
    .get(
      '/card/list',
      forUsers((c, { info }) => answer<typeof getNetsCards>(c, cardsOf(info.userId), byNewService)),
    )
    .post(
      '/register',
      forUsers(async (c, { info: { userId } }) => {
        const { specificData } = await c.req.json<Sent<typeof registerNetsCard>>()
        // "DBS 4471" becomes the bank DBS and the digits 4471. Without a match both stay undefined
        // and the card is refused.
        const [, bankName, last4Digits] = /^(\w+) (\d{4})$/.exec(specificData) ?? []
        insist(bankName && last4Digits, texts.unreadable)
        const card = { cardUniqueId: randomUUID(), bankName, last4Digits, expireDate: '2031-05' }
        // The new card goes in front, because the list is kept with the newest first.
        world.netsCards.set(userId, [card, ...cardsOf(userId)])
        return answer<typeof registerNetsCard>(c, null)
      }),
    )
    .delete(
      '/:id/delete',
      forUsers((c, { info: { userId } }) => {
        world.netsCards.set(
          userId,
          cardsOf(userId).filter(({ cardUniqueId }) => cardUniqueId !== c.req.param('id')),
        )
        return answer<typeof removeNetsCard>(c, null)
      }),
    )
    .post(
      '/payment',
      forUsers(async (c, { info: { userId } }) => {
        const { last4Digits, orderTransactionId, specificData } = await c.req.json<Sent<typeof debitNetsCard>>()
        // Comes before anything is collected, so a paid, cancelled or foreign order never reaches
        // the bank.
        const debt = world.debts.insistOpen(userId, orderTransactionId)
        insist(
          cardsOf(userId).some((card) => card.last4Digits === last4Digits),
          texts.noCard,
        )
        const payment = world.bank.collect(debt, 'NETS')
        const [word, cents, doubt] = specificData.split(' ')
        // The phone sends cents, padded with zeros: "000000003450" is 3450, as is 34.5 * 100.
        // Rounding is needed because products such as 1.1 * 100 aren't whole.
        insist(Number(cents) === Math.round(debt.amount * 100), texts.amount)
        // The second request reads "report", the cents and the token from the U9 answer. It passes
        // only if collecting again gives a payment with the same token.
        if (debt.amount >= DOUBTED_FROM && !(word === 'report' && doubt === payment.token)) {
          return answer<typeof debitNetsCard>(c, { responseCode: 'U9', specificData: payment.token })
        }
        world.debts.credit(world.bank.charge(payment))
        return answer<typeof debitNetsCard>(c, { responseCode: '00' })
      }),
    )
}
