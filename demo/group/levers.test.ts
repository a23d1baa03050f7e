// @vitest-environment node
import { expect, test } from 'vitest'
import type { OrderRecord } from '@/app/orders'
import type { GroupOrderInfo } from '@/group/records'
import { line } from '../checkout/orderingOn.ts'
import { createDemo } from '../createDemo.ts'
import { phoneOn } from '../phone.ts'
import { dishes, restaurants } from '../world/catalogue/known.ts'

// Pulls the levers one after another and compares the progress after each step. The expected
// counts build on the earlier ones, so a lever added or moved here can shift the numbers that
// follow.
test('One person alone can try a group out with made-up colleagues', async () => {
  const demo = createDemo()
  const phone = phoneOn(demo, { mobile: '82345678' })
  const { groups } = demo.world
  async function pull(lever: string, sent: object = {}) {
    const answer = await demo.fetch(`/demo/${lever}`, { method: 'POST', body: JSON.stringify(sent) })
    // A failed lever answers with an error property, so it is caught here and not as a wrong count
    // later.
    expect(await answer.json()).not.toHaveProperty('error')
  }
  await pull('start-group', { restaurantId: restaurants.cloudHill })
  const { orderTransactionId } = groups.all[0]!
  const group = 'divudodu/wxapi/order/group'
  async function progress() {
    const { data } = await phone.get(`${group}/shopcart/info`, { orderTransactionId })
    const { orderUserList = [], status }: GroupOrderInfo = data
    const finished = orderUserList.filter(({ status }) => status === 'finished')
    return `${status}: ${finished.length} of ${orderUserList.length}`
  }

  await phone.get(`${group}/join/user`, { orderTransactionId })
  // The leader and three colleagues make four, of whom two have finished, and Arjun is the fifth,
  // still choosing.
  expect(await progress()).toBe('A: 2 of 5')
  await pull('colleagues-join')
  await pull('colleagues-finish')
  expect(await progress()).toBe('A: 3 of 6')
  await pull('colleague-chooses-again')
  expect(await progress()).toBe('A: 2 of 6')
  await pull('colleagues-join', { count: 24 })
  // Three colleagues were still choosing and 24 came, so 27 finish on top of the two. The count of
  // 30 is more than there are, and Arjun is left to his own phone.
  await pull('colleagues-finish', { count: 30 })
  expect(await progress()).toBe('A: 29 of 30')
  await pull('sell-out-in-group')
  // Others may have chosen the same dish, so how many drop out isn't fixed.
  expect(await progress()).not.toBe('A: 29 of 30')

  // Colleagues don't choose among options, so they haven't taken the last one.
  const orderDishList = [line(dishes.atMostTwo, 8.8)]
  const choice = { orderTransactionId, orderDishList, orderRemark: '', driverRemark: '', totalAmount: 8.8 }
  expect(await phone.post(`${group}/shopcart/add`, choice)).toMatchObject({ code: '1' })
  await pull('leader-orders')
  const { data } = await phone.get(`${group}/detail`, { orderTransactionId })
  const own = data.orderUserList.find(({ nickName }: { nickName: string }) => nickName === 'Arjun')
  expect(own.orderDishList).toMatchObject([{ dishId: dishes.atMostTwo }])
  // The orders tab has it, too, with what Arjun owes.
  const current = (await phone.get('divudodu/wxapi/order/incomplete')).data
  // The array must match in length too, so Arjun has exactly one group order there.
  expect(current.filter(({ groupOrder }: OrderRecord) => groupOrder === 'Y')).toMatchObject([
    {
      orderTransactionId: String(orderTransactionId),
      totalAmount: own.payAmountOrig,
      orderDishLists: own.orderDishList,
    },
  ])
})
