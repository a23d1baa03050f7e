import { expect, it } from 'vitest'
import { startApp } from '../../../tests/startApp'

it('an order has all that it is shown with, whatever the services leave out', async () => {
  await startApp()
  const { answersOrder } = await import('.')
  const ask = answersOrder(async () => ({
    ok: true,
    message: '',
    data: { orderTransactionId: '7', deliveryTime: null, orderDishLists: [{ dishItems: null }] },
  }))
  expect(await ask()).toMatchObject({
    data: {
      currencySign: '$',
      orderDishLists: [{ dishItems: [], dishSpecs: [] }],
      orderPromotionList: [],
      orderRestaurantList: [],
    },
  })
})
