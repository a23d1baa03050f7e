// @vitest-environment node
import { expect, test } from 'vitest'
import type { GroupOrderRecord } from '@/app/orders'
import { line, orderingOn } from '../checkout/orderingOn.ts'
import { createDemo } from '../createDemo.ts'
import { atLunch, dishes, people } from '../world/catalogue/known.ts'

test("Each member's part of an order is known, and together they are what the leader pays", async () => {
  const demo = createDemo({ now: atLunch })
  const greens = (dishCount: number) => line(dishes.plain, 8.8, { dishCount })
  const { order, phone, submit } = orderingOn(demo, [greens(3), greens(1)], { kind: 'group' })
  const { data } = await submit(await order({ payServiceFee: 0.32, payAmount: 32.26 }))
  const record: GroupOrderRecord = (await phone.get('divudodu/wxapi/order/group/detail', data)).data
  expect(record).toMatchObject({ consumeTax: 0, totalAmount: 32.26 })
  // Dishes of 26.4 and 8.8, of which 5.07 and 1.69 are off, and half of the fees of 3.82.
  expect(record.orderUserList).toMatchObject([
    { userId: people.linMei, payAmountOrig: 23.24 },
    { userId: people.arjun, payAmountOrig: 9.02 },
  ])
})
