import { expect, it } from 'vitest'
import { h, reactive } from 'vue'
import { buy } from '#demo/orders/made/buy'
import type { Bought } from '#demo/orders/orders'
import { people } from '#demo/world/catalogue/known'
import type { Reply } from '@/app/services/http'
import { letTimeFly } from '../../../tests/letTimeFly'
import { startApp } from '../../../tests/startApp'
import type { OrderSubmitReply } from '../order/services'

const card = { orderType: 'deliveryFeeMonthlyCardV2', itemName: 'Foodie card', price: 12 } as const

/** Lin Mei on a page that sells a card, with so much in her wallet for it. */
async function start({ whenPaid, balance = 20 }: { whenPaid: 'leave' | 'stay'; balance?: number }) {
  const app = await startApp()
  const { demo, show, signIn } = app
  await signIn('91234567')
  const { newPurchase, usePurchase } = await import('./usePurchase')

  const bought: Bought['record'][] = []
  const service = { losesAnswers: false }
  async function submit({ payAmount }: { payAmount: number }): Promise<Reply<OrderSubmitReply>> {
    const { record } = buy(demo.world, people.linMei, card)
    bought.push(record)
    const { orderTransactionId } = record
    if (!payAmount) demo.world.debts.credit({ id: '1', orderTransactionId, payType: 'WALLET_PAY', amount: card.price })
    return service.losesAnswers
      ? { ok: false, reason: 'unreachable', message: '', code: '', data: undefined }
      : { ok: true, data: { ...record, nonceStr: 'n' }, message: '' }
  }

  show({
    setup() {
      const purchase = usePurchase({
        key: 'card',
        kind: 'monthlyCard',
        whenPaid,
        draft: reactive(newPurchase()),
        total: () => card.price,
        balance: () => balance,
        payTypes: () => [{ payTypeCode: 'WECHAT_PAY', payTypeDesc: 'WeChat Pay' }],
        without: [],
        order: (payment) => ({ ...payment, currencySign: 'S$' }),
        submit,
        list: async () => bought.map((order) => ({ ...order, payType: 'WALLET_PAY' })),
        isSame: () => true,
        onRefused: async () => undefined,
        onUnknown: async () => undefined,
      })
      void purchase.prepare()
      return () =>
        purchase.phase.value === 'done'
          ? h('p', 'Have a look')
          : [
              h('button', { onClick: () => purchase.payBy('WECHAT_PAY') }, 'WeChat Pay'),
              h('button', { onClick: purchase.submit }, 'Buy'),
            ]
    },
  })
  return { ...app, bought, service }
}

it.each([false, true])('a page can stay after the payment (answer lost: %s)', async (losesAnswers) => {
  const { bought, press, screen, service, switchTab } = await start({ whenPaid: 'stay' })
  service.losesAnswers = losesAnswers
  await press('Buy')
  await screen.findByText('Have a look')
  expect(bought).toHaveLength(1)

  const { ordersPage } = await import('@/orders/routes')
  await switchTab(ordersPage)
  await screen.findByText(card.itemName)
  expect(location.hash).toBe(`#/${ordersPage.path}`)
})

it.each([false, true])('a page can lead to the order after the payment (answer lost: %s)', async (losesAnswers) => {
  const fly = letTimeFly()
  const { bought, press, screen, service } = await start({ whenPaid: 'leave' })
  service.losesAnswers = losesAnswers
  await press('Buy')
  await fly(() => screen.getByText('Order Summary'))
  expect(location.hash).toContain(`orderTransactionId=${bought[0]!.orderTransactionId}`)
  expect(bought).toHaveLength(1)
})

it('an order that still has to be paid is always shown', async () => {
  const fly = letTimeFly()
  const { press, screen } = await start({ whenPaid: 'stay', balance: 0 })
  await press('WeChat Pay')
  await press('Buy')
  await press('Cancel')
  await fly(() => screen.getByText('Order Summary'))
})
