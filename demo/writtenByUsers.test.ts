// @vitest-environment node
import { expect, test } from 'vitest'
import { line, orderingOn } from './checkout/orderingOn.ts'
import { createDemo } from './createDemo.ts'
import { phoneOn } from './phone.ts'
import { dishes, restaurants } from './world/catalogue/known.ts'

const [linMei, arjun] = ['91234567', '82345678']
const { cloudHill } = restaurants
const orders = 'divudodu/wxapi/order'
const addresses = 'divudodu/wxapi/user/deliveryaddress'
const tables = 'divudodu/api/saas/customer/reservation'
const afterSale = 'qoraftersale/api/aftersale'

/** What somebody writes in two languages. */
const words = (what: string) => `Own ${what} 自写${what}`

const greens = line(dishes.plain, 8.8, { dishCount: 4 })
const remarks = { orderRemark: words('order remark'), driverRemark: words('driver remark') }

/** Lin Mei writes something in every field that the app has for it. Answers where it can be read. */
async function writeEverything() {
  const demo = createDemo()
  const { clock } = demo.world
  const phone = phoneOn(demo, { mobile: linMei })
  const friend = phoneOn(demo, { mobile: arjun })
  const { data: info } = await phone.get('divudodu/wxapi/user/info/get')
  const profile = { nickName: words('name'), favoriteFood: words('favourite'), forbidFood: words('allergy') }
  await phone.get('divudodu/wxapi/common/user/wechatinfo/update', { userInfo: { ...info, ...profile } })

  const address = {
    latitude: 1.2821,
    longitude: 103.8441,
    mobile: linMei,
    userName: words('contact'),
    buildingName: words('building'),
    unitNo: words('unit'),
    addressDetail: words('street'),
  }
  await phone.get(`${addresses}/add`, { addressInfo: address, defaultAddress: 'Y' })
  await phone.get('vavavuredirer/wxapi/analysis/restaurant/filter/v2', { keyword: words('search') })

  const { order, submit } = orderingOn(demo, [greens], { mobile: linMei })
  const { data: meal } = await submit(
    await order({
      ...remarks,
      consignee: words('receiver'),
      deliveryAddress: words('door'),
      dishwareNumber: words('cutlery'),
      payServiceFee: 0.35,
      payAmount: 34.85,
    }),
  )

  const { orderTransactionId: groupId } = (
    await phone.get(`${orders}/group/generate/info`, { restaurantId: cloudHill })
  ).data
  await friend.get(`${orders}/group/join/user`, { orderTransactionId: groupId })
  const choice = { orderTransactionId: groupId, orderDishList: [greens], totalAmount: 35.2, ...remarks }
  for (const member of [phone, friend]) await member.post(`${orders}/group/shopcart/add`, choice)
  await phone.post('demo/leader-orders', { groupId })

  const table = { restaurantId: restaurants.reservationsOnly, people: 2, date: '2025-03-06', time: '19:00' }
  const customerName = words('guest')
  const { data: reservationId } = await phone.post(`${tables}/submitReservation`, {
    ...table,
    customerName,
    remark: words('table'),
  })

  clock.moveOn(60)
  const { orderTransactionId } = meal
  await phone.post(`${afterSale}/customerSubmitAftersale`, {
    orderId: orderTransactionId,
    problemId: 15,
    appealId: '6',
    email: 'mei@example.com',
    additionalDescription: words('problem'),
    items: [],
    photoUrlList: [],
  })
  const { aftersaleId } = (await phone.get(`${afterSale}/getAftersaleDeadline`, { orderId: orderTransactionId })).data
  const scores = { commentScore: 5, tasteScore: 5, packagingScore: 5 }
  const comment = { ...scores, restaurantId: cloudHill, commentText: words('review') }
  await phone.post(`${orders}/comment`, { orderTransactionId, commentList: [{}, comment] })

  return { demo, orderTransactionId, groupId, reservationId, aftersaleId }
}

type Reading = [path: string, query: object, texts: string[]]

test('What somebody writes in two languages is read as it is, in every language', async () => {
  const { aftersaleId, demo, groupId, orderTransactionId, reservationId } = await writeEverything()
  const ofOrder = ['order remark', 'driver remark', 'receiver', 'door', 'cutlery']
  const own: Reading[] = [
    ['divudodu/wxapi/user/info/get', {}, ['name', 'favourite', 'allergy']],
    [`${addresses}/list/all`, {}, ['contact', 'building', 'unit', 'street']],
    ['vavavuredirer/wxapi/analysis/dish/keywords/hot', {}, ['search']],
    [`${orders}/detail`, { orderTransactionId }, ofOrder],
    [`${orders}/incomplete`, {}, ofOrder],
    [`${orders}/last3month`, {}, ofOrder],
    [`${tables}/getReservationDetail`, { reservationId }, ['guest', 'table']],
    [`${orders}/reservation/info`, { reservationId }, ['guest', 'table']],
    [`${afterSale}/customerGetAftersaleOrderDetail`, { aftersaleOrderId: aftersaleId }, ['problem']],
  ]
  const reviews = { restaurantId: cloudHill, pageNo: 1, pageSize: 10 }
  const shared: Reading[] = [
    [`${orders}/group/detail`, { orderTransactionId: groupId }, ['name', 'order remark']],
    [`${orders}/group/shopcart/info`, { orderTransactionId: groupId }, ['name', 'order remark', 'driver remark']],
    ['vavavuredirer/wxapi/restaurant/comment/list/v2', reviews, ['review']],
  ]
  for (const locale of ['en', 'zh-CN'] as const) {
    for (const [mobile, readings] of [
      [linMei, [...own, ...shared]],
      [arjun, shared],
    ] as const) {
      const phone = phoneOn(demo, { locale, mobile })
      for (const [path, query, texts] of readings) {
        const answer = JSON.stringify(await phone.get(path, query))
        for (const text of texts) expect(answer).toContain(words(text))
      }
    }
  }
})
