// @vitest-environment node
import { expect, test } from 'vitest'
import type { GroupOrderInfo } from '@/group/records'
import { line } from '../checkout/orderingOn.ts'
import { createDemo } from '../createDemo.ts'
import { phoneOn } from '../phone.ts'
import { chinatownArea, dishes, people, restaurants } from '../world/catalogue/known.ts'

const { linMei, arjun, thao } = people
const { cloudHill, lanternLane, oldOven, littleHarbour, nightEmbers, twoMandatoryDishes } = restaurants
const greens = (dishCount = 1) => line(dishes.plain, 8.8, { dishCount })

/** Three users' phones, and what each of them is told. */
function friends() {
  const demo = createDemo()
  // Counts the messages that reach each user's socket, so tests can tell one notification from
  // two.
  const news: Record<number, number> = { [linMei]: 0, [arjun]: 0, [thao]: 0 }
  for (const id of [linMei, arjun, thao]) demo.sockets.connect(id, () => news[id]!++)

  const userOf = (mobile: string) => {
    const phone = phoneOn(demo, { mobile })
    const ask = async (path: string, query?: object) => phone.get(`divudodu/wxapi/order/${path}`, query)
    return {
      ask,
      create: async (query: object): Promise<Required<GroupOrderInfo>> =>
        (await ask('group/generate/info', query)).data,
      look: async (orderTransactionId: number): Promise<GroupOrderInfo> =>
        (await ask('group/shopcart/info', { orderTransactionId })).data,
      // The default sum fits the default line of one portion. Whoever passes other lines has to
      // pass their sum as well, unless a wrong sum is the point.
      choose: (orderTransactionId: number, orderDishList = [greens()], totalAmount = 8.8) =>
        phone.post('divudodu/wxapi/order/group/shopcart/add', {
          orderTransactionId,
          orderDishList,
          totalAmount,
          orderRemark: 'No chilli',
          driverRemark: '',
          consumeTax: 0,
          packageFee: 0,
        }),
    }
  }
  return { demo, news, leader: userOf('91234567'), member: userOf('82345678'), other: userOf('912345678') }
}

const progressOf = ({ orderUserList = [] }: GroupOrderInfo) =>
  orderUserList.map(({ nickName, status }) => `${nickName}: ${status ?? 'choosing'}`)

// A row gives the query, some restaurants that must be there, and the area id that each listed
// restaurant must carry. A group of one restaurant has no area, hence undefined.
test.each([
  ['one restaurant', { restaurantId: cloudHill }, [cloudHill], undefined],
  ['an area', { combineOrderAreaId: chinatownArea }, [lanternLane, oldOven, littleHarbour], chinatownArea],
  ['everywhere', { combineOrderAreaId: 1000 }, [cloudHill, oldOven, nightEmbers], 1000],
  ['everywhere, unless it says from where', {}, [cloudHill, oldOven, nightEmbers], 1000],
])('A group orders from %s', async (_, from, expected, areaId) => {
  const { leader } = friends()
  const { restaurantList } = await leader.create(from)
  const ids = restaurantList.map(({ restaurantId }) => Number(restaurantId))
  expect(ids).toEqual(expect.arrayContaining(expected))
  // This restaurant tells the wide choice from the narrow ones: it turns up only for the whole
  // city.
  expect(ids.includes(twoMandatoryDishes)).toBe(areaId === 1000)
  // A set keeps the distinct ids, so a single restaurant with another area id fails the test.
  expect(new Set(restaurantList.map(({ combineOrderAreaId }) => combineOrderAreaId))).toEqual(new Set([areaId]))
})

test('Everybody hears once of each change, and sees who is still choosing', async () => {
  const { leader, member, news, other } = friends()
  const { orderTransactionId } = await leader.create({ restaurantId: cloudHill })
  // Asking again returns the open group instead of starting a second one, and it notifies nobody.
  expect(await leader.create({ restaurantId: cloudHill })).toMatchObject({ orderTransactionId })
  const joined = await member.ask('group/join/user', { orderTransactionId, inviteUserId: arjun })
  expect(joined.data).toMatchObject({ status: 'A', countryCode: 'SG' })
  // Whatever an invitation says about the leader, the services know better.
  const ofLinMei = { inviteUserId: String(linMei), orderTransactionId }
  expect((await member.ask('user/is/in/group/order')).data).toEqual(ofLinMei)
  // A repeated join changes nothing and so notifies nobody. The one message each comes from the
  // first join.
  await member.ask('group/join/user', { orderTransactionId })
  expect(news).toEqual({ [linMei]: 1, [arjun]: 1, [thao]: 0 })

  expect(await member.choose(orderTransactionId)).toMatchObject({ code: '1' })
  expect(news).toEqual({ [linMei]: 2, [arjun]: 2, [thao]: 0 })
  const chosen = await leader.look(orderTransactionId)
  expect(progressOf(chosen)).toEqual(['Lin Mei: choosing', 'Arjun: finished'])
  expect(chosen.orderUserList![1]).toMatchObject({ totalAmount: 8.8, orderRemark: 'No chilli' })

  await member.ask('group/rechoose/user', { orderTransactionId })
  const again = await leader.look(orderTransactionId)
  expect(progressOf(again)).toEqual(['Lin Mei: choosing', 'Arjun: choosing'])
  // Choosing again only reopens the choice. The dishes picked before stay with Arjun.
  expect(again.orderUserList![1]).toMatchObject({ orderDishList: [{ dishId: dishes.plain }] })

  await member.ask('group/quit/user', { orderTransactionId })
  // Rechoosing was the third message and leaving the fourth, which also reaches Arjun, who has
  // just left.
  expect(news).toEqual({ [linMei]: 4, [arjun]: 4, [thao]: 0 })
  for (const { ask } of [member, other])
    expect(await ask('group/shopcart/info', { orderTransactionId })).toMatchObject({ code: '0' })
  expect((await member.ask('user/is/in/group/order')).data).toBeNull()
  expect((await leader.ask('user/is/in/group/order')).data).toEqual(ofLinMei)
})

test('Only the leader cancels a group, and then nobody changes it', async () => {
  const { leader, member, other } = friends()
  const { orderTransactionId } = await leader.create({ restaurantId: cloudHill })
  await member.ask('group/join/user', { orderTransactionId })
  const refused = { code: '0' }
  expect(await member.ask('group/cancel/inviteuser', { orderTransactionId })).toMatchObject(refused)
  // The leader can't just walk out and has to cancel, or the group would be left without anyone to
  // order for it.
  expect(await leader.ask('group/quit/user', { orderTransactionId })).toMatchObject(refused)
  expect(await leader.ask('group/cancel/inviteuser', { orderTransactionId })).toMatchObject({ code: '1' })

  expect((await member.look(orderTransactionId)).status).toBe('I')
  expect(await member.choose(orderTransactionId)).toMatchObject(refused)
  for (const path of ['rechoose/user', 'quit/user'])
    expect(await member.ask(`group/${path}`, { orderTransactionId })).toMatchObject(refused)
  // A latecomer isn't refused but gets the bare status, without the restaurants and terms of an
  // open group.
  expect((await other.ask('group/join/user', { orderTransactionId })).data).toEqual({ status: 'I' })
  expect((await leader.ask('user/is/in/group/order')).data).toBeNull()
})

// The rows with a wrong dish or price send a sum that fits, so the sum can't be what gets them
// refused. Only the last row has a wrong one: two portions at 8.8 make 17.6, not 8.8.
test.each([
  ['nothing', [], 0],
  ['a dish of another restaurant', [line(102_000, 6.2, { restaurantId: lanternLane })], 6.2],
  ['a sold-out dish', [line(dishes.soldOut, 12)], 12],
  ['another price', [line(dishes.plain, 1)], 1],
  ['another sum', [greens(2)], 8.8],
])("A member can't choose %s", async (_, lines, totalAmount) => {
  const { leader } = friends()
  const { orderTransactionId } = await leader.create({ restaurantId: cloudHill })
  expect(await leader.choose(orderTransactionId, lines, totalAmount)).toMatchObject({ code: '0' })
  // readChoice refuses before the group is touched, so Lin Mei still counts as choosing.
  expect(progressOf(await leader.look(orderTransactionId))).toEqual(['Lin Mei: choosing'])
})

test("Members can't make a dish look cheaper, or like something else, to those who pay for it", async () => {
  const { leader, member } = friends()
  const { orderTransactionId } = await leader.create({ restaurantId: cloudHill })
  await member.ask('group/join/user', { orderTransactionId })
  // Both fields contradict the catalogue, while the sum of 17.6 sent below is right, so the choice
  // is accepted and the leader's view shows what became of them.
  const look = { image: 'https://elsewhere.net/photo.png', totalAmount: '0.01' }
  await member.choose(orderTransactionId, [line(dishes.plain, 8.8, { dishCount: 2, ...look })], 17.6)
  const [seen] = (await leader.look(orderTransactionId)).orderUserList![1]!.orderDishList!
  expect(seen).toMatchObject({ totalAmount: '17.60', image: expect.not.stringContaining('elsewhere') })
})

test('Whoever came too late for the last dish chooses again', async () => {
  const { demo, leader, member } = friends()
  const { orderTransactionId } = await leader.create({ restaurantId: cloudHill })
  await member.ask('group/join/user', { orderTransactionId })
  // Awaited one by one, so that Lin Mei surely finishes before Arjun.
  for (const one of [leader, member]) await one.choose(orderTransactionId)
  // Leaves one portion for two finished members. The earlier one keeps it, and the other is shown
  // as choosing without having done anything.
  demo.world.catalogue.dish(cloudHill, dishes.plain)!.goodsStock = 1
  expect(progressOf(await leader.look(orderTransactionId))).toEqual(['Lin Mei: finished', 'Arjun: choosing'])
})
