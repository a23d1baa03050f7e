import { type Context, Hono } from 'hono'
import type { getWithdrawable, getWithdrawalCards, withdraw } from '@/wallet/services'
import { toCents } from '../checkout/money.ts'
import { answer, refusal } from '../server/answer.ts'
import { insist, Refusal } from '../server/refusal.ts'
import { type Sent, textFor, userIdOf } from '../server/request.ts'
import type { World } from '../world/world.ts'

const texts = {
  signIn: { en: 'Please sign in', zh: '请先登录' },
  card: { en: 'This isn\'t one of your bank accounts', zh: '请选择您的到账银行卡' },
  amount: { en: 'There isn\'t as much as that', zh: '提现金额必须大于0且不超过可提现金额' },
}

/** The partner's service. It says 0 where others say 1, and knows users by their session alone. */
export function withdrawalServices(world: World) {
  function savingsOf(c: Context) {
    const userId = userIdOf(c, world)
    insist(userId, texts.signIn)
    return world.savings.get(userId) ?? { left: 0, cards: [] }
  }
  return new Hono()
    .onError((error, c) => {
      if (error instanceof Refusal) return c.json(refusal(textFor(c, error.why), 1))
      throw error
    })
    .get('/qianbao', (c) => answer<typeof getWithdrawable>(c, { yue: savingsOf(c).left }, { code: 0 }))
    .get('/kalist', (c) => answer<typeof getWithdrawalCards>(c, savingsOf(c).cards, { code: 0 }))
    .post('/tixian', async (c) => {
      const savings = savingsOf(c)
      const { bankname, cardnumber, jine } = await c.req.json<Sent<typeof withdraw>>()
      const amount = toCents(Number(jine))
      insist(savings.cards.some((card) => card.yinhang === bankname && card.cardnumber === cardnumber), texts.card)
      insist(amount > 0 && amount <= savings.left, texts.amount)
      savings.left = toCents(savings.left - amount)
      return answer<typeof withdraw>(c, null, { code: 0 })
    })
}
