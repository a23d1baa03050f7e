/*
 * Serves the wallet's balance, its bank cards and withdrawals from the savings that the world
 * keeps by user id. Each route goes through `forUsers`, which hands it the user. A withdrawal
 * changes the same object that the balance is read from, so the next request for the balance shows
 * what is left.
 */
import { Hono } from 'hono'
import type { getWithdrawable, getWithdrawalCards, withdraw } from '@/wallet/services'
import type { User } from '../account/users.ts'
import { answer, forUsersOf, refusal, refusing } from '../server/answer.ts'
import { insist } from '../server/refusal.ts'
import type { Sent } from '../server/request.ts'
import { toCents } from '../world/money.ts'
import type { World } from '../world/world.ts'

const texts = {
  card: { en: "This isn't one of your bank accounts", zh: '请选择您的到账银行卡' },
  amount: { en: "There isn't as much as that", zh: '提现金额必须大于0且不超过可提现金额' },
}

/** The partner's service. Its code for success is 0 where money is concerned, and only the session tells who the user is. */
export function withdrawalServices(world: World) {
  const forUsers = forUsersOf(world)
  // Without savings a user has 0 and no cards. That object is new on each call and isn't stored in
  // the world.
  const savingsOf = ({ info }: User) => world.savings.get(info.userId) ?? { left: 0, cards: [] }
  return new Hono()
    .onError(refusing((message) => refusal(message, 1)))
    .get(
      '/qianbao',
      forUsers((c, user) => answer<typeof getWithdrawable>(c, { yue: savingsOf(user).left }, { code: 0 })),
    )
    .get(
      '/kalist',
      forUsers((c, user) => answer<typeof getWithdrawalCards>(c, savingsOf(user).cards)),
    )
    .post(
      '/tixian',
      forUsers(async (c, user) => {
        const savings = savingsOf(user)
        const { bankname, cardnumber, jine } = await c.req.json<Sent<typeof withdraw>>()
        const amount = toCents(Number(jine))
        insist(
          savings.cards.some((card) => card.yinhang === bankname && card.cardnumber === cardnumber),
          texts.card,
        )
        insist(amount > 0 && amount <= savings.left, texts.amount)
        // Decimals leave remainders, as in 0.3 - 0.1 = 0.19999999999999998, so the difference goes
        // through `toCents` again before it is kept.
        savings.left = toCents(savings.left - amount)
        return answer<typeof withdraw>(c, null, { code: 0 })
      }),
    )
}
