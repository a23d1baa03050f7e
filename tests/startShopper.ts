import { expect } from 'vitest'
import { defineComponent, h, shallowRef, watch, type Component } from 'vue'
import { createPromotionCodes } from '#demo/checkout/price/codes'
import { createDemo } from '#demo/createDemo'
import { ofEveryKind } from '#demo/wallet/redPackets'
import { randomFrom } from '#demo/world/pictures/random'
import { addressOf, type KnownPlace } from '#demo/world/places'
import type { OrderRecord } from '@/app/orders'
import { findCountry } from '@/app/place/countries'
import type { Reply } from '@/app/services/http'
import type { OrderSubmitReply } from '@/checkout/order/services'
import type { PriceRow } from '@/checkout/price/price'
import type { CheckoutProfile, Draft, Order } from '@/checkout/profile'
import type { Checkout } from '@/checkout/useCheckout'
import { ways } from '@/checkout/ways'
import { asTexts } from './asTexts'
import { startApp } from './startApp'

export type Locale = 'en' | 'zh-CN'

const sumOf = (rows: { amount: number }[]) => rows.reduce((sum, { amount }) => sum + amount, 0)

export async function dataOf<Data>(call: Promise<Reply<Data>>) {
  const reply = await call
  if (!reply.ok) throw new Error(reply.message)
  return reply.data
}

/** Choices that only change the price. The services refuse an order with a wrong one. */
type AboutPrice = 'tip' | 'code' | 'redPackets' | 'usesWallet' | 'usesNewCard'
type Told = { [Field in keyof OrderRecord]?: unknown }

/** What the services have to know of each choice, as their record of the order says it. */
function toldBy({ chinaContact, contact, countryCode, draft, lines, price, time }: Order, hasTableware: boolean) {
  const { address, email, payType, remarks, tableware, way } = draft
  const { hasRider, needs, sentAs } = ways[way]
  const told: Record<Exclude<keyof Draft, AboutPrice> | 'chinaContact' | 'lines' | 'time', Told | false> = {
    // There are two names for goods that come to the door.
    way: { deliveryType: hasRider ? expect.stringMatching(/^(DELIVERY_TO_HOME|takeout_food)$/) : sentAs },
    address: needs.includes('address') && {
      consignee: address!.userName,
      mobile: address!.countryArea! + address!.mobile,
      deliveryAddress: expect.stringContaining(address!.addressDetail!),
    },
    contact: needs.includes('contact') && {
      consignee: contact.userName,
      mobile: findCountry(countryCode)!.dialCode + contact.mobile,
    },
    chinaContact: needs.includes('chinaContact') && {
      consignee: chinaContact!.consignee,
      mobile: chinaContact!.mobile,
      deliveryAddress: chinaContact!.delivery_address,
    },
    email: needs.includes('email') && { receiveEmail: email },
    remarks: { orderRemark: remarks.order, driverRemark: hasRider ? remarks.rider : '' },
    tableware: hasTableware && { dishwareNumber: expect.stringContaining(String(tableware)) },
    payType: { payType: price.toPay ? payType : 'WALLET_PAY' },
    time: needs.includes('time') && { deliveryTime: `${time!.day!.value} ${time!.slot!.value}` },
    lines: {
      orderDishLists: lines.map(({ dishCount, dishExtra, dishId }) => ({
        dishCount,
        dishId,
        ...(dishExtra && { dishExtra }),
      })),
    },
  }
  return Object.assign({}, ...Object.values(told)) as Told
}

/** Somebody who places random orders, the same ones in every run. The services write all numbers as texts. */
export async function startShopper(mobile: string, now: string, locale: Locale) {
  const { next, pick } = randomFrom(mobile + now)
  const happens = (likely: number) => next() < likely
  const some = <Item>(items: Item[], likely: number) => items.filter(() => happens(likely))

  const demo = createDemo({ now })
  const { fetch, world } = demo
  demo.fetch = async (input, init) => {
    const usual = await fetch(input, init)
    return Response.json(asTexts(await usual.json()), usual)
  }
  const { info } = world.users.byMobile(mobile)!
  const contact = { userName: info.nickName, mobile }

  const { show, signIn } = await startApp({ demo, locale })
  await signIn(mobile, info.phoneNumber.replace(mobile, ''))
  const { getOrder } = await import('@/app/orders')
  const { usePlace } = await import('@/app/place')
  const { localeAndPlatform } = await import('@/app/services/localeAndPlatform')
  const { useWallet } = await import('@/app/wallet')
  const { getTipAmounts } = await import('@/checkout/extras/services')
  const { orderForCode } = await import('@/checkout/redPackets/orderForCode')
  const { checkPromotionCode } = await import('@/checkout/redPackets/services')
  const { givesTableware } = await import('@/checkout/extras/tableware')
  const { useCheckout } = await import('@/checkout/useCheckout')
  const { feesOf } = await import('@/orders/detail/feesOf')

  /** The present checkout, without a screen. */
  const opened = shallowRef<Component>()
  show(defineComponent(() => () => opened.value && h(opened.value)))
  const open = <Choices extends object, Fields extends object>(profile: CheckoutProfile<Choices, Fields>) =>
    new Promise<Checkout>((resolve) => {
      opened.value = defineComponent(() => {
        resolve(useCheckout(profile, pick(profile.ways)))
        return () => undefined
      })
    })
  const untilLoaded = ({ phase }: Checkout) =>
    new Promise<void>((resolve) => {
      watch(
        phase,
        (now) => {
          if (now !== 'asking') resolve()
        },
        { immediate: true },
      )
    })

  let orders = 0
  /** Uses some of what a checkout offers. */
  async function choose(checkout: Checkout) {
    const { draft, time, changeTime } = checkout
    if (time.value?.days.length && happens(0.4)) {
      changeTime(pick(time.value.days))
      await untilLoaded(checkout)
    }
    if (time.value?.slot && happens(0.5)) {
      changeTime(time.value.day!, pick(time.value.slots))
      await untilLoaded(checkout)
    }
    if (happens(0.4)) draft.tip = pick(await dataOf(getTipAmounts()))
    if (happens(0.4)) draft.redPackets = [pick(useWallet().redPackets!)?.userVoucherId ?? 0]
    if (happens(0.3)) {
      const code = pick(Object.keys(world.promotionCodes.codes))
      const found = await checkPromotionCode({
        ...orderForCode(checkout.order.value),
        userId: info.userId,
        promotionCode: code,
      })
      if (found.ok) draft.code = { code, promotionAmount: found.data.promotionAmount! }
    }
    draft.remarks = { order: `No chilli in order ${orders}`, rider: `Ring ${orders} times` }
    draft.tableware = 1 + (orders % 10)
    checkout.payFromWallet(happens(0.4))
    const payTypes = checkout.payTypes.value.filter(({ payTypeCode }) => payTypeCode !== 'CREDITCARD_PAY')
    if (payTypes.length) checkout.payBy(pick(payTypes).payTypeCode)
  }

  /**
   * Places the order of a checkout, and compares what the app then reads of it with what was chosen. Answers what the services
   * said; nothing if the app didn't send it.
   */
  async function order<Choices extends object, Fields extends object>(
    profile: CheckoutProfile<Choices, Fields>,
    to: KnownPlace,
  ): Promise<{ reply: Reply<OrderSubmitReply>; rows: PriceRow[] } | undefined> {
    world.wallets.of(info.userId).give(pick(ofEveryKind))
    world.wallets.of(info.userId).receive(1 + Math.round(next() * 2000) / 100)
    world.promotionCodes = createPromotionCodes()

    // The app never learns that the earlier orders of this cart were accepted, and would wait for them.
    profile.memoryKey += `-${++orders}`
    const { submit } = profile
    const answer = new Promise<Reply<OrderSubmitReply>>((resolve) => {
      profile.submit = async (body) => {
        resolve(await submit(body))
        return new Promise(() => undefined)
      }
    })
    const checkout = await open(profile)
    const address = world.addresses.of(info.userId).add({ ...addressOf(to), ...contact, countryArea: '+65' })
    const ownChoices = Object.keys(profile.choices).map((name) => [name, true])
    Object.assign(checkout.draft, { address, email: 'mei@example.com' }, Object.fromEntries(ownChoices))
    await checkout.start()
    checkout.draft.contact = { userName: 'Aunt Hua', mobile: '98765432' }
    await choose(checkout)

    if (checkout.phase.value !== 'ready' || checkout.obstacle.value) return
    const { price, shops } = checkout.order.value
    const told = {
      ...toldBy(checkout.order.value, profile.hasTableware && givesTableware(shops)),
      ...profile.fields(checkout.order.value as Order<Choices>),
    }
    void checkout.submit()
    const reply = await answer
    if (reply.ok) {
      const { orderTransactionId } = reply.data
      const read = await dataOf(getOrder({ orderTransactionId, ...localeAndPlatform() }))
      // The services leave out empty texts.
      expect({ driverRemark: '', ...read }).toMatchObject(told)
      const bill = feesOf(read)
      const total = bill.findIndex(({ isSum }) => isSum)
      expect(sumOf(bill.slice(0, total))).toBeCloseTo(bill[total]!.amount)
    }
    return { reply, rows: price.rows }
  }

  /** Moves the app to where the order goes. */
  const goTo = (to: KnownPlace) => usePlace().set({ ...addressOf(to), isPicked: true })

  return { world, info, next, pick, happens, some, goTo, order }
}
