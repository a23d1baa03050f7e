// @vitest-environment node
import { expect, test } from 'vitest'
import type { GroupOrderRecord } from '@/app/orders'
import { line, orderingOn } from '../checkout/orderingOn.ts'
import { createDemo, type Demo } from '../createDemo.ts'
import { lineOf, type Wish } from '../orders/made/lineOf.ts'
import { phoneOn } from '../phone.ts'
import { chinatownArea, dishes, harbourArea, people, restaurants } from '../world/catalogue/known.ts'
import type { Group } from './groups.ts'
import { insistOnGroupTerms } from './terms.ts'

/**
 * Portions of one plain dish at 8.8 each, so greens(3) comes to 26.4.
 */
const greens = (dishCount: number) => line(dishes.plain, 8.8, { dishCount })
const refused = { code: '0' }

/** Lin Mei leads a group with Arjun. Both have chosen, and she is about to order. */
async function atCheckout() {
  const demo = createDemo()
  // Lin Mei takes the three portions and Arjun the one, which the amounts below rest on.
  const { order, phone, submit } = orderingOn(demo, [greens(3), greens(1)], { kind: 'group' })
  const body = await order({ payServiceFee: 0.32, payAmount: 32.26 })
  const [group] = demo.world.groups.all as [Group]
  return { body, demo, group, member: phoneOn(demo, { mobile: '82345678' }), phone, submit }
}

test("Each member's part of an order is known, and together they are what the leader pays", async () => {
  const { body, group, member, phone, submit } = await atCheckout()
  const { data } = await submit(body)
  // Members find the order by the id of their group.
  expect(data.orderTransactionId).toBe(String(group.orderTransactionId))
  const record: GroupOrderRecord = (await member.get('divudodu/wxapi/order/group/detail', data)).data
  // The parts below add up to this total: 26.4 - 5.07 + 1.91 = 23.24 for Lin Mei and 8.8 - 1.69 +
  // 1.91 = 9.02 for Arjun.
  expect(record).toMatchObject({ consumeTax: 2.56, totalAmount: 32.26 })
  // Dishes of 26.4 and 8.8, of which 5.07 and 1.69 are off, and half of the fees of 3.82.
  expect(record.orderUserList).toMatchObject([
    { userId: String(people.linMei), payAmountOrig: 23.24 },
    { userId: String(people.arjun), payAmountOrig: 9.02 },
  ])

  const { data: seen } = await member.get('divudodu/wxapi/order/group/shopcart/info', group)
  expect(seen).toMatchObject({ status: 'S', orderUserList: [{}, { orderDishList: [{ dishCount: 1 }] }] })
  // The answer may have been lost. A second order isn't placed.
  expect((await submit(body)).data).toEqual(data)
  // By now the group is closed. The repeated order above passed because placeGroupOrder answers
  // from the quote before it looks the group up, while a cancellation has to find an open group
  // and fails.
  expect(await phone.get('divudodu/wxapi/order/group/cancel/inviteuser', group)).toMatchObject(refused)
})

test('Members see an order that their leader has yet to pay, and nobody asks them to', async () => {
  const { body, group, member, submit } = await atCheckout()
  // Paying now drops the service fee of 0.32, so 32.26 becomes 31.94.
  await submit({ ...body, payType: 'PAY_NOW', payServiceFee: 0, payAmount: 31.94 })
  const { data } = await member.get('divudodu/wxapi/order/incomplete')
  expect(data).toContainEqual(
    expect.objectContaining({
      orderTransactionId: String(group.orderTransactionId),
      orderStatusDesc: 'Waiting for payment',
      payStatus: 1,
    }),
  )
})

test('Members find in their history what they owe, and each removes it for themselves', async () => {
  const { body, demo, group, member, phone, submit } = await atCheckout()
  await submit(body)
  // Moves the demo's own clock, so the order can lie in the past without any waiting.
  demo.world.clock.moveOn(180)
  const orderTransactionId = String(group.orderTransactionId)
  // Goes by the id alone, so a different amount can't pass for a removal.
  const order = expect.objectContaining({ orderTransactionId })
  const pastOf = async (one: typeof phone) => (await one.get('divudodu/wxapi/order/last3month')).data
  expect(await pastOf(member)).toContainEqual(expect.objectContaining({ orderTransactionId, payAmount: 9.02 }))
  await member.get('divudodu/wxapi/order/user/unfollow', { orderTransactionId })
  expect(await pastOf(member)).not.toContainEqual(order)
  expect(await pastOf(phone)).toContainEqual(order)
})

// Each row changes something after the leader's order was put together but before she sends it.
// The pattern tells whether she is asked to look again or reads that a dish is gone.
test.each<[string, (demo: Demo, group: Group) => void, message: RegExp]>([
  [
    'choose again',
    ({ world }, group) => world.groups.chooseAgain(people.arjun, group.orderTransactionId),
    /look again/,
  ],
  [
    'choose something else',
    ({ world }, group) =>
      world.groups.choose(people.arjun, group, { lines: [greens(2)], orderRemark: '', driverRemark: '' }),
    /look again/,
  ],
  [
    'wanted something that has sold out since',
    ({ world }) => {
      // finishedOf drops members whose dish is gone, so the sent shares no longer match.
      // insistOnChoices then checks the members' lines and refuses because of the dish before it
      // gets to the general message.
      world.catalogue.dish(restaurants.cloudHill, dishes.plain)!.goodsStock = 0
    },
    /sold out/,
  ],
])('A leader orders only what was chosen, not for members who %s', async (_, change, message) => {
  const { body, demo, group, submit } = await atCheckout()
  change(demo, group)
  expect(await submit(body)).toMatchObject({ ...refused, message: expect.stringMatching(message) })
  // The refusal comes before closeWith, so the group stays open and its members can choose again.
  expect(group.status).toBe('A')
})

test('A member can neither ask for the price of a group order nor send it', async () => {
  const { body, group, member } = await atCheckout()
  const { orderTransactionId } = group
  const dishList = [greens(3)]
  const question = { dishList, orderTransactionId, deliveryType: 'DELIVERY_TO_HOME', transactionId: '' }
  // Both go out from Arjun's phone. placeGroupOrder looks for a group that the sender leads before
  // it compares any shares, so the empty orderUserList plays no part.
  const answers = [
    await member.post('divudodu/wxapi/order/deliveryfee/V2', question),
    await member.post('divudodu/wxapi/order/submit/group', { ...body, orderTransactionId, orderUserList: [] }),
  ]
  expect(answers).toMatchObject([refused, refused])
})

const { cloudHill, deskLunch, lanternLane, oldOven } = restaurants
const saltCloud = 127
const box = 'Lemon chicken box'
const salad = 'Chicken and cucumber salad'

// A row names the area and the wishes, where an undefined area stands for a group of one
// restaurant. A row without a message expects the order to be accepted.
test.each<[string, areaId: number | undefined, Wish[], message?: string]>([
  ["a restaurant's minimum", undefined, [[cloudHill, dishes.plain, 2]]],
  ['less', undefined, [[cloudHill, dishes.plain]], 'This is below the minimum order'],
  ["the city's minimum in an area", chinatownArea, [[lanternLane, 'Prawn dumplings', 3]]],
  ['less in an area', chinatownArea, [[oldOven, 'Iced lemon tea']], 'This is below the minimum order'],
  ['the low minimum of one restaurant by the harbour', harbourArea, [[deskLunch, box]]],
  [
    'less from two restaurants together',
    harbourArea,
    [
      [deskLunch, box],
      [saltCloud, 'Fresh grape tea', 2],
    ],
    'This is below the minimum order',
  ],
  [
    'too little from one of two',
    harbourArea,
    [
      [deskLunch, box, 3],
      [saltCloud, 'Egg tarts'],
    ],
    'One of the restaurants has a higher minimum order',
  ],
  [
    'a special offer',
    harbourArea,
    [
      [deskLunch, box],
      [deskLunch, salad],
    ],
  ],
  [
    'one for each member',
    harbourArea,
    [
      [deskLunch, salad],
      [deskLunch, salad],
    ],
    'A group can order one special offer',
  ],
])('A group can order %s, or reads why not', (_, areaId, wishes, message) => {
  const { world } = createDemo()
  const { all, byId } = world.catalogue
  // Holds just the two fields that the terms are given here, hence the cast to Group below. An
  // area brings in all of its restaurants, not only those with a wish.
  const group = { areaId, restaurants: areaId ? all.filter((one) => one.areaId === areaId) : [byId(cloudHill)!] }
  // Every line is made for Lin Mei, as insistOnGroupTerms gets lines without their owners.
  const lines = wishes.map((wish) => lineOf(world, people.linMei, wish))
  let refusal: string | undefined
  try {
    insistOnGroupTerms(world, group as Group, lines)
  } catch (error) {
    refusal = (error as Error).message
  }
  // An accepted order leaves refusal undefined, which equals the message missing from its row.
  expect(refusal).toBe(message)
})
