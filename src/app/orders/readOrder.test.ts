import { expect, it } from 'vitest'
import { startApp } from '../../../tests/startApp'

const answering = (data: unknown) => async () => ({ ok: true as const, message: '', data: data as object })

it('ids, codes and amounts get their types, and what the services leave out is filled in', async () => {
  await startApp()
  const { answersOrder } = await import('.')
  const ask = answersOrder(
    answering({
      orderTransactionId: 7,
      userId: '10001',
      orderStatus: '9',
      payStatus: '1',
      walletPayAmount: '5.00',
      payAmountOrig: '3.20',
      orderDishLists: [{ dishId: '5', restaurantId: '101' }],
      orderUserList: [{ userId: '3', payAmountOrig: '0.50' }],
    }),
  )
  expect(await ask()).toMatchObject({
    data: {
      currencySign: '$',
      orderTransactionId: '7',
      userId: 10_001,
      orderStatus: 9,
      payStatus: 1,
      walletPayAmount: 5,
      payAmountOrig: 3.2,
      orderDishLists: [{ dishId: 5, restaurantId: 101, dishItems: [], dishSpecs: [] }],
      orderPromotionList: [],
      orderRestaurantList: [],
      orderUserList: [{ userId: 3, orderDishList: [], dishAmount: 0, payAmountOrig: 0.5 }],
    },
  })
})

it('a purchase says as a number how many were bought, so that one whose answer got lost is found again', async () => {
  await startApp()
  const { answersOrder } = await import('.')
  const ask = answersOrder(answering({ orderItemList: [{ itemCount: '2' }] }), 'purchase')
  expect(await ask()).toMatchObject({ data: { orderItemList: [{ itemCount: 2 }] } })
})

it('an answer without an order is a failure', async () => {
  await startApp()
  const { answersOrder } = await import('.')
  expect(await answersOrder(answering(undefined))()).toMatchObject({ ok: false, reason: 'failed' })
})

it.each([
  [{ orderStatus: 9, orderStatusDesc: 'Delivered' }, 'Đơn hàng đã hoàn thành'],
  [{ orderStatus: '4', orderStatusDesc: 'Ready', deliveryType: 'SELF_PICKUP' }, 'Đơn đã sẵn sàng để lấy'],
  [{ orderStatus: 9, orderStatusDesc: 'Đã giao' }, 'Đã giao'],
  [{ orderStatus: 12, orderStatusDesc: 'Under review' }, 'Under review'],
])('Vietnamese readers get the status of %j as "%s"', async (order, text) => {
  await startApp({ locale: 'vn' })
  const { answersOrder } = await import('.')
  expect(await answersOrder(answering(order))()).toMatchObject({ data: { orderStatusDesc: text } })
})
