import { expect, it } from 'vitest'
import { startApp } from '../../../tests/startApp'

const answering = (data: unknown) => async () => ({ ok: true as const, message: '', data: data as object })

it('what the services leave out of an order or write as an empty text is filled in', async () => {
  await startApp()
  const { answersOrder } = await import('.')
  const ask = answersOrder(
    answering({
      orderTransactionId: 7,
      walletPayAmount: '',
      payAmountOrig: 3.2,
      orderDishLists: [{ dishId: 5 }],
      orderPromotionList: '',
      orderUserList: [{ payAmountOrig: 0.5 }],
    }),
  )
  expect(await ask()).toMatchObject({
    data: {
      currencySign: '$',
      orderTransactionId: '7',
      walletPayAmount: 0,
      payAmountOrig: 3.2,
      serviceFee: 0,
      orderDishLists: [{ dishId: 5, dishItems: [], dishSpecs: [] }],
      orderPromotionList: [],
      orderRestaurantList: [],
      orderUserList: [{ orderDishList: [], dishAmount: 0, payAmountOrig: 0.5 }],
    },
  })
})

it('a meal stays a meal if the services give it the fields of other orders, but empty', async () => {
  await startApp()
  const { answersOrder } = await import('.')
  const { data } = await answersOrder(answering({ orderTransactionId: 7, orderItemList: [], memberCardType: '' }))()
  for (const field of ['orderItemList', 'memberCardType']) expect(data).not.toHaveProperty(field)
})

it('an answer without an order is a failure', async () => {
  await startApp()
  const { answersOrder } = await import('.')
  expect(await answersOrder(answering(undefined))()).toMatchObject({ ok: false, reason: 'failed' })
})

it.each([
  [{ orderStatus: 9, orderStatusDesc: 'Delivered' }, 'Đơn hàng đã hoàn thành'],
  [{ orderStatus: 4, orderStatusDesc: 'Ready', deliveryType: 'SELF_PICKUP' }, 'Đơn đã sẵn sàng để lấy'],
  [{ orderStatus: 6, orderStatusDesc: 'Rider assigned' }, 'Shipper đang đến quán'],
  [{ orderStatus: 7, orderStatusDesc: 'Picked up' }, 'Đang giao đến bạn'],
  [{ orderStatus: 9, orderStatusDesc: 'Đã giao' }, 'Đã giao'],
  [{ orderStatus: 12, orderStatusDesc: 'Under review' }, 'Under review'],
])('Vietnamese readers get the status of %j as "%s"', async (order, text) => {
  await startApp({ locale: 'vn' })
  const { answersOrder } = await import('.')
  expect(await answersOrder(answering(order))()).toMatchObject({ data: { orderStatusDesc: text } })
})
