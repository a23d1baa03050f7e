import { expect, it, vi } from 'vitest'
import { defineComponent, h, reactive } from 'vue'
import { createDemo } from '#demo/createDemo'
import type { CartItem } from '@/app/carts'
import { cents } from '@/app/money'
import { startApp } from '../../tests/startApp'
import type { OrderSubmitPayload } from './order/services'
import { readQuote } from './price/quote'
import { buffetPrice, groupPrice, mallPrice } from './price/rules'
import type { DeliveryFeeQuote } from './price/services'
import type { CheckoutProfile, LineSource, Obstacle, Spot } from './profile'
import type { DeliveryTimeReply } from './time/services'
import type { Way } from './ways'

const accepted = <Data>(data: Data) => ({ ok: true as const, data, message: '' })

const times: DeliveryTimeReply = {
  transactionId: 'times',
  deliveryDateRange: [
    { value: '2025-03-05', name: 'Today' },
    { value: '2025-03-06', name: 'Tomorrow' },
  ],
  deliveryTimeInfo: { hourList: ['18'], hourToTimeList: { 18: ['00', '30'] } },
}
const payNow = { payTypeList: [{ payTypeCode: 'PAY_NOW' as const, payTypeDesc: 'PayNow' }] }

function line(dishName: string, dishPrice: number, dishCount: number, more: Partial<CartItem> = {}) {
  const payAmount = dishPrice * dishCount
  const chosen = { dishSpecs: [], dishItems: [], havePriceDishItems: [], noPriceDishItems: [] }
  const totals = { payAmount, totalAmount: payAmount.toFixed(2) }
  return { dishId: dishCount, restaurantId: 7, dishName, dishPrice, dishCount, ...totals, ...chosen, ...more }
}
const linesOf = (...lines: object[]): LineSource =>
  reactive({ lines: lines as CartItem[], shops: [], takeOut: () => undefined })

type Sample = Pick<CheckoutProfile, 'source' | 'ways' | 'price'> & Partial<CheckoutProfile>

/** The dishes of a group's members. Its quote has a tax that isn't charged. */
const group: Sample & { answer: DeliveryFeeQuote } = {
  source: linesOf(line('Noodles', 12.4, 2), line('Tofu', 13.5, 1)),
  ways: ['delivery'],
  price: groupPrice,
  hasTableware: true,
  answer: {
    transactionId: 'group',
    deliveryfee: 4,
    consumeTax: 3.45,
    platformPackageFee: 0.6,
    memberPromotionAmount: 2,
    dishPromotion: { promotionName: 'Spring', dishPromotionAmount: 3 },
    payTypeMap: payNow,
  },
}

/** Goods to collect from a shop of the mall. The tea was paid before, in a flash sale. */
const mall: Sample & { answer: DeliveryFeeQuote } = {
  source: linesOf(line('Rice', 15, 2), line('Tea', 5, 3, { type: 'goodsSeckillProduct' })),
  ways: ['collect'],
  price: mallPrice,
  answer: {
    transactionId: 'mall',
    deliveryfee: 2.5,
    consumeTax: 4.05,
    platformPackageFee: 0.5,
    memberPromotionAmount: 2,
    payTypeMap: payNow,
  },
}

const TAX_RATE = 0.07
/** A set menu. Its record has all prices, so no service is asked for a quote. */
const buffetFor = (diners: number): Sample => {
  const source = linesOf(line('Garden menu', 12.5, diners))
  return {
    source,
    ways: ['delivery'],
    price: buffetPrice,
    startsWithWallet: true,
    async quote() {
      const consumeTax = cents(source.lines[0]!.payAmount! * TAX_RATE)
      return readQuote({ transactionId: '', deliveryfee: 15, consumeTax, payTypeMap: payNow }, 0, false)
    },
  }
}

/** A checkout of Lin Mei's. The orders that she sends end up in `sent`. */
async function openCheckout({ answer, ...sample }: Sample & { answer?: DeliveryFeeQuote }) {
  const demo = createDemo()
  const app = await startApp({ demo })
  await app.signIn('91234567')
  const { usePlace } = await import('@/app/place')
  usePlace().set({ countryCode: 'SG', city: 'Singapore' })
  const { quotedBy } = await import('./price/quotedBy')
  const { usualObstacles } = await import('./obstacles')
  const { useCheckout } = await import('./useCheckout')
  const { default: CheckoutScreen } = await import('./CheckoutScreen.vue')

  const sent: OrderSubmitPayload[] = []
  const onAdd = vi.fn<() => void>()
  const profile: CheckoutProfile = {
    memoryKey: 'x1',
    hasTableware: false,
    times: async () => accepted(times),
    quote: quotedBy(async () => accepted(answer!)),
    pay: { without: [], addsCash: false },
    choices: {},
    obstacles: usualObstacles,
    fields: () => ({}),
    submit(body) {
      sent.push(body)
      return new Promise(() => undefined)
    },
    ...sample,
  }
  return {
    ...app,
    sent,
    onAdd,
    show: () =>
      app.show(
        defineComponent(() => {
          const checkout = useCheckout(profile)
          void checkout.start()
          return () => h(CheckoutScreen, { checkout, title: 'Order', onAdd })
        }),
      ),
    async order() {
      await app.press('Submit')
      await app.press('Confirm')
      await vi.waitFor(() => expect(sent).toHaveLength(1))
      return sent[0]!
    },
  }
}

it.each([
  ['a group', group, 35.7, { tip: true, code: true }, { tipping: null, deliveryFee: 4, consumeTax: 0 }],
  ['goods from the mall', mall, 32.85, { tip: false, code: true }, { deliveryFee: 2.5, consumeTax: 4.05 }],
  ['a buffet', buffetFor(10), 138.75, { tip: false, code: false }, { deliveryFee: 15, consumeTax: 8.75 }],
])('takes the order for %s', async (_, sample, total, offers, body) => {
  const { order, screen, show } = await openCheckout(sample)
  show()
  const { payAmount, walletPayAmount, ...sent } = await order()
  expect(payAmount + walletPayAmount).toBeCloseTo(total)
  expect(sent).toMatchObject(body)
  expect({
    tip: Boolean(screen.queryByText('Tip')),
    code: Boolean(screen.queryByText('Promo Code')),
  }).toEqual(offers)
})

it("orders a buffet even if the platform's fee and the rates of pay types can't be loaded", async () => {
  const { demo, order, show } = await openCheckout(buffetFor(4))
  for (const path of ['getPlatformServiceFee', 'getPaymentServiceRate']) demo.faults.set(path, { kind: 'fail' })
  show()
  await order()
})

it('sends a ticket by email, without a delivery time', async () => {
  const { order, press, screen, show, type } = await openCheckout({ ...mall, ways: ['ticket'] })
  show()
  await type('Email', 'lin.mei@example')
  await press('Submit')
  await screen.findAllByText('Please enter a valid email')
  await type('Email', 'lin.mei@example.com')
  const { deliveryTime, ...sent } = await order()
  expect(deliveryTime).toBeUndefined()
  expect(sent).toMatchObject({ deliveryType: 'send_msg', receiveEmail: 'lin.mei@example.com', consignee: 'Lin Mei' })
})

type Opened = Awaited<ReturnType<typeof openCheckout>>
const isFocused = (label: string) => async (app: Opened) => expect(document.activeElement).toBe(await app.field(label))

/** For each spot: a way that has it, and where "Submit" leads if something is missing there. Only the mall asks for the age. */
const spots: Record<Exclude<Spot, 'age'>, [way: Way, leadsTo: (app: Opened) => unknown]> = {
  dishes: [
    'delivery',
    async ({ button, onAdd }) => {
      expect(document.activeElement).toBe(await button('Add more'))
      expect(onAdd).not.toHaveBeenCalled()
    },
  ],
  address: ['delivery', ({ button }) => button(/Raffles Place/)],
  contact: ['pickup', isFocused('Name')],
  chinaContact: ['toChina', ({ field }) => field(/^Name/)],
  email: ['ticket', isFocused('Email')],
  time: ['delivery', ({ button }) => button('Tomorrow')],
  payType: ['delivery', ({ button }) => button(/^PayNow/)],
  card: ['delivery', ({ button }) => button(/5100/)],
}

it.each(Object.entries(spots))('leads to what is missing: %s', async (spot, [way, leadsTo]) => {
  const obstacle: Obstacle = { why: ['cart.select'], at: spot as Spot }
  const payTypeMap = { payTypeList: [{ payTypeCode: 'CREDITCARD_PAY' as const, payTypeDesc: 'Card' }] }
  const app = await openCheckout({
    ...group,
    ways: [way],
    obstacles: [() => obstacle],
    answer: { ...group.answer, payTypeMap: spot === 'card' ? payTypeMap : payNow },
  })
  app.show()
  await app.press('Submit')
  await vi.waitFor(() => leadsTo(app))
})
