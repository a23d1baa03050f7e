import { expect, it } from 'vitest'
import { startApp } from '../../../tests/startApp'

it('the lists and the currency that the services leave out are filled in', async () => {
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
