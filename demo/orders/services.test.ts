// @vitest-environment node
import { expect, test } from 'vitest'
import { line, orderingOn } from '../checkout/orderingOn.ts'
import { createDemo } from '../createDemo.ts'
import { phoneOn } from '../phone.ts'
import { atLunch, dishes } from '../world/catalogue/known.ts'

const orders = 'divudodu/wxapi/order'

test('Others see what was ordered, but not for whom, and can do nothing about it', async () => {
  const demo = createDemo({ now: atLunch })
  const { order, phone, submit } = orderingOn(demo, [line(dishes.plain, 8.8, { dishCount: 4 })])
  const { data: { orderSn, orderTransactionId } } = await submit(await order({
    payServiceFee: 0.35, payAmount: 34.85, consignee: 'Lin Mei', mobile: '91234567', deliveryAddress: '#05-12\n18 Sago Street',
    orderRemark: 'For Lin Mei', driverRemark: 'Ring twice',
  }))
  demo.world.clock.moveOn(5)
  const secrets = /Lin Mei|91234567|Sago|Ring|userL|deliveryMan/
  const { data: own } = await phone.get(`${orders}/detail`, { orderTransactionId })
  expect(own).toMatchObject({ orderSn, consignee: 'Lin Mei', orderStatus: 6 })
  for (const viewer of [phoneOn(demo, { mobile: '82345678' }), phoneOn(demo)]) {
    const { data } = await viewer.get(`${orders}/detail`, { orderTransactionId })
    expect(data).toMatchObject({ userId: 10_001, orderStatus: 6, totalAmount: own.totalAmount, orderSn: '' })
    expect(data.orderDishLists).toEqual(own.orderDishLists)
    expect(JSON.stringify(data)).not.toMatch(secrets)
    expect(JSON.stringify(data)).not.toContain(orderSn)
    for (const path of ['cancel', 'user/unfollow', 'pickup/update/to/complete', 'sendMail']) {
      expect(await viewer.get(`${orders}/${path}`, { orderTransactionId, emailAdd: 'a@example.com' }))
        .toMatchObject({ code: '0', data: null })
    }
  }
})
