// @vitest-environment node
import { expect, test } from 'vitest'
import type { BuffetOrder } from '@/booking/buffet/services'
import { createDemo } from '../createDemo.ts'
import { phoneOn } from '../phone.ts'
import { inLanguage } from '../server/language.ts'
import { people } from '../world/catalogue/known.ts'
import { placeAt } from '../world/places.ts'

/**
 * The name is matched with the start of a red packet's English name, and useAmount is what the
 * order says it takes off.
 */
const feast = { name: 'Feast', useAmount: 10 }
const delivery = { name: 'Delivery', useAmount: 2 }

interface Choices {
  packet?: typeof feast
  wallet?: number
  /**
   * The most dishes that are sent. Office lunch needs 2 + 1 + 1 = 4, so 3 is one too few, while
   * the default of 9 cuts nothing from the sets ordered here.
   */
  dishes?: number
}

/** Lin Mei orders one of the sets: the first dishes of each part. */
function ordering() {
  const demo = createDemo()
  const phone = phoneOn(demo, { mobile: '91234567' })
  const { latitude: userLat, longitude: userLng } = placeAt('18 Sago Street')
  const { world } = demo
  function bodyOf(
    setName: string,
    numberOfDiners: number,
    consumeTax: number,
    payAmount: number,
    { packet, wallet = 0, dishes = 9 }: Choices = {},
  ) {
    const set = inLanguage(world.buffets.sets, 'en').find(({ name }) => name.startsWith(setName))!
    // Without a packet the condition is never true, so found stays undefined and the list of
    // coupons holds a single null.
    const found = world.wallets
      .of(people.linMei)
      .redPackets.find(({ name }) => packet && name.en.startsWith(packet.name))
    return {
      deliveryTime: '2025-03-06 12:00',
      orderDishLists: set.categoryList
        .flatMap(({ dishList, orderDishCount }) => dishList.slice(0, orderDishCount))
        .slice(0, dishes)
        .map((dish) => ({ ...dish, setName, restaurantId: set.restaurantId })),
      numberOfDiners,
      pricePerDiners: set.price,
      deliveryFee: set.deliveryFee,
      consumeTax,
      userLat,
      userLng,
      payType: 'CREDITCARD_PAY',
      payAmount,
      walletPayAmount: wallet,
      usedCouponCardList: [packet ? { ...found!, useAmount: packet.useAmount } : null],
    } as Partial<BuffetOrder>
  }
  return { bodyOf, phone, submit: (body: object) => phone.post('divudodu/wxapi/order/submit/buffet', body) }
}

// Tax is counted on the set alone, before anything is taken off. For 12 guests the set is 12 ×
// 12.5 = 150, the tax 13.5 and delivery 15, which makes 178.5; less 42.6 from the wallet, 135.9 is
// left. Cloud Hill at home has no tax: 6 × 26.8 + 12 = 172.8.
test.each<[string, number, tax: number, toPay: number, Choices?]>([
  // 125 for the set, and 15 for delivery.
  ['Office lunch', 10, 11.25, 151.25],
  ['Office lunch', 10, 11.25, 141.25, { packet: feast }],
  ['Office lunch', 10, 11.25, 149.25, { packet: delivery }],
  ['Office lunch', 12, 13.5, 135.9, { wallet: 42.6 }],
  ['Cloud Hill at home', 6, 0, 172.8],
])('"%s" for %d has a tax of %d and costs %d, with %o', async (setName, diners, tax, toPay, choices) => {
  const { bodyOf, phone, submit } = ordering()
  // A cent too little is refused, and the answer names the field with the right amount. Amounts
  // are checked before an order is accepted, so the same demo can take the right body next.
  expect(await submit(bodyOf(setName, diners, tax, toPay - 0.01, choices))).toMatchObject({
    code: '0',
    data: [{ name: 'payAmount', is: toPay }],
  })
  const body = bodyOf(setName, diners, tax, toPay, choices)
  const { data } = await submit(body)
  // The same body from the same user has the same key in replies, so it gets the first order's id
  // and no second order.
  expect(await submit(body)).toMatchObject({ data: { orderTransactionId: data.orderTransactionId } })
  expect(await phone.get('divudodu/wxapi/order/detail', data)).toMatchObject({
    data: { orderType: 'buffet', numberOfDiners: diners, payAmountOrig: toPay },
  })
})

// Each case breaks one rule. Nine guests are below the set's minimum of 10, and since guests and
// dishes are checked before the amounts, tax and total can stay those for ten.
test.each<[string, number, Choices, object?]>([
  ["This set isn't made for so many people", 9, {}],
  ['Please choose as many dishes as the set has', 10, { dishes: 3 }],
  ["Promotion codes don't count here", 10, {}, { promotionCodeInfo: { promotionCode: 'TENTH', promotionAmount: 12 } }],
])('%s', async (message, diners, choices, more) => {
  const { bodyOf, submit } = ordering()
  const body = { ...bodyOf('Office lunch', diners, 11.25, 151.25, choices), ...more }
  expect(await submit(body)).toMatchObject({ code: '0', message })
})
