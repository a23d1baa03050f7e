import { expect, test } from 'vitest'
import { defineComponent, h, shallowRef, watch, type Component } from 'vue'
import { createPromotionCodes } from '#demo/checkout/price/codes'
import { createDemo } from '#demo/createDemo'
import { pastPurchase } from '#demo/orders/made/buy'
import { fromFlashSale } from '#demo/orders/seed/wares'
import { ofEveryKind } from '#demo/wallet/redPackets'
import { restaurants } from '#demo/world/catalogue/known'
import { toCents } from '#demo/world/money'
import { randomFrom } from '#demo/world/pictures/random'
import { addressOf, nearby, places } from '#demo/world/places'
import type { CartItem } from '@/app/carts'
import type { Reply } from '@/app/services/http'
import type { Restaurant } from '@/app/shops'
import type { Dish } from '@/restaurant/services'
import { startApp } from '../../tests/startApp'
import type { OrderSubmitReply } from './order/services'
import type { PriceRow } from './price/price'
import type { CheckoutProfile } from './profile'
import type { Checkout } from './useCheckout'

async function dataOf<Data>(call: Promise<Reply<Data>>) {
  const reply = await call
  if (!reply.ok) throw new Error(reply.message)
  return reply.data
}

type Locale = 'en' | 'zh-CN'

/** Somebody who places random orders, the same ones in every run. */
async function startDiner(mobile: string, now: string, locale: Locale) {
  const { next, pick } = randomFrom(mobile + now)
  const happens = (likely: number) => next() < likely
  const some = <Item>(items: Item[], likely: number) => items.filter(() => happens(likely))

  const demo = createDemo({ now })
  const { world } = demo
  const { info } = world.users.byMobile(mobile)!
  const contact = { userName: info.nickName, mobile }

  const { show, signIn } = await startApp({ demo, locale })
  await signIn(mobile, info.phoneNumber.replace(mobile, ''))
  const { cartKey, readCartKey, useCart } = await import('@/app/carts')
  const { usePlace } = await import('@/app/place')
  const { useWallet } = await import('@/app/wallet')
  const { groupsOf, pickSpecification, raiseOption, startChoice } = await import('@/restaurant/dish/dishChoice')
  const { orderLine } = await import('@/restaurant/dish/dishLine')
  const { getMenu, getShopInfo } = await import('@/restaurant/services')
  const { getAddOnActivity, getRecommendations, getTipAmounts } = await import('./extras/services')
  const { foodStreetCheckout } = await import('./foodStreet/foodStreetCheckout')
  const { orderForCode } = await import('./redPackets/orderForCode')
  const { restaurantCheckout } = await import('./restaurantCheckout')
  const { checkPromotionCode } = await import('./redPackets/services')
  const { useCheckout } = await import('./useCheckout')
  const place = usePlace()

  /** The present checkout, without a screen. */
  const opened = shallowRef<Component>()
  show(defineComponent(() => () => opened.value && h(opened.value)))
  const open = (profile: CheckoutProfile) =>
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

  /** A dish with random options; nothing if they aren't allowed. */
  function linesOf(dish: Dish, shop: Restaurant, more: Partial<CartItem> = {}) {
    let choice = startChoice(dish)
    if (dish.detailList?.length) choice = pickSpecification(choice, pick(dish.detailList))
    for (const group of groupsOf(dish)) {
      for (let taps = next() * 10; taps > 0; taps--) {
        const tapped = raiseOption(choice, group, pick(group.itemList))
        if (!('why' in tapped)) choice = tapped
      }
    }
    const line = orderLine(choice, shop.restaurantName)
    return 'why' in line ? [] : [{ ...line, ...more }]
  }

  async function fillCart() {
    const main = happens(0.5) ? world.catalogue.byId(pick(Object.values(restaurants)))! : pick(world.catalogue.all)
    const isNewYear = main.newYearMenu.length > 0 && happens(0.5)
    const isShared = !isNewYear && happens(0.7)
    const skey = cartKey({ ...main.record, combineOrderAreaId: isShared ? main.areaId : undefined }, isNewYear)
    const { kind, id: areaId } = readCartKey(skey)
    const others = world.catalogue.all.filter((other) => kind === 'area' && other !== main && other.areaId === areaId)
    const around = nearby(places, main, 1.1 * main.reach)
    const to = addressOf(pick(around.filter(({ countryCode }) => countryCode === main.record.countryCode)))
    place.set({ ...to, isPicked: true })

    const cart = useCart(skey)
    const add = (lines: CartItem[], shop: Restaurant) => {
      for (const line of lines) cart.add(line, shop)
    }
    for (const {
      record: { restaurantId },
    } of [main, ...some(others, 0.6)]) {
      const question = { restaurantId, locale, isNewYear: isNewYear ? 'Y' : '' } as const
      const shop = await dataOf(getShopInfo({ ...question, isNewYear: question.isNewYear || undefined }))
      const menu = (await dataOf(getMenu(question))).flatMap(({ dishList }) => dishList)
      const activity = await dataOf(getAddOnActivity(question))
      const mandatory = menu.filter(({ dishId }) => shop.mandatoryDishs?.includes(dishId))
      const chosen = Array.from({ length: 1 + next() * 4 }, () => pick(menu))
      const dishes = [...mandatory, ...chosen, ...some(activity?.dishList ?? [], 0.3)]
      add(
        dishes.flatMap((dish) => linesOf(dish, shop)),
        shop,
      )

      const [bought] = some(
        menu.filter((dish) => !dish.detailList && !dish.items),
        0.1,
      )
      if (bought) {
        const dishPrice = Math.round(bought.dishPrice * 70) / 100
        const sold = fromFlashSale(world, restaurantId, bought.dishId, toCents(3 * dishPrice), 3)
        const { record } = pastPurchase(world, info.userId, sold, world.clock.now())
        const seckillOrderId = Number(record.orderTransactionId)
        add(linesOf(bought, shop, { dishPrice, type: 'seckillProduct', seckillOrderId }), shop)
      }
    }
    if (happens(0.3)) {
      const orderInfo = { userId: info.userId, restaurantList: [main.record] }
      const [recommended] = await dataOf(getRecommendations({ orderInfo }))
      const dishes = some(recommended?.dishList ?? [], 0.5)
      add(
        dishes.flatMap((dish) => linesOf(dish, recommended!, { isRecommend: 'Y' })),
        recommended!,
      )
    }
    for (const line of some(cart.lines.value, 0.3)) cart.raise(line)
    return { cart, kind, skey, areaId, to }
  }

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
    if (happens(0.4)) draft.redPackets = [pick(useWallet().redPackets)?.userVoucherId ?? 0]
    if (happens(0.3)) {
      const code = pick(Object.keys(world.promotionCodes.codes))
      const found = await checkPromotionCode({
        ...orderForCode(checkout.order.value),
        userId: info.userId,
        promotionCode: code,
      })
      if (found.ok) draft.code = { code, promotionAmount: found.data.promotionAmount! }
    }
    checkout.payFromWallet(happens(0.4))
    const payTypes = checkout.payTypes.value.filter(({ payTypeCode }) => payTypeCode !== 'CREDITCARD_PAY')
    if (payTypes.length) checkout.payBy(pick(payTypes).payTypeCode)
  }

  /** Places an order. Answers what the services said; nothing if the app didn't send it. */
  return async function order() {
    const { cart, kind, skey, areaId, to } = await fillCart()
    if (!cart.lines.value.length) return
    world.wallets.of(info.userId).give(pick(ofEveryKind))
    world.wallets.of(info.userId).receive(1 + Math.round(next() * 2000) / 100)
    world.promotionCodes = createPromotionCodes()

    const profile =
      kind === 'area'
        ? foodStreetCheckout(skey, () => ({ areaId, ofCity: place.minOrderAmount }))
        : restaurantCheckout(skey)
    const { submit } = profile
    const answer = new Promise<Reply<OrderSubmitReply>>((resolve) => {
      profile.submit = async (body) => {
        resolve(await submit(body))
        return new Promise(() => undefined)
      }
    })
    const checkout = await open(profile)
    const address = world.addresses.of(info.userId).add({ ...to, ...contact, countryArea: '+65' })
    Object.assign(checkout.draft, { address, contact })
    await checkout.start()
    await choose(checkout)

    const canGo = checkout.phase.value === 'ready' && !checkout.obstacle.value
    const { rows } = checkout.order.value.price
    if (canGo) void checkout.submit()
    const reply = canGo ? await answer : undefined
    cart.clear()
    return reply && { reply, rows }
  }
}

const rows: PriceRow['kind'][] = [
  'dishes',
  'delivery',
  'tax',
  'box',
  'packing',
  'smallOrder',
  'service',
  'tip',
  'paid',
  'redPacket',
  'pickupDiscount',
  'memberDiscount',
  'shopDiscount',
  'codeDiscount',
]

test('the services accept every order that the app sends, at its price', async () => {
  const seen = new Set<PriceRow['kind']>()
  const refused: unknown[] = []
  for (const [mobile, now, locale] of [
    ['91234567', '2025-03-05T12:30+08:00', 'en'],
    ['82345678', '2025-03-07T19:30+08:00', 'zh-CN'],
    ['912345678', '2025-03-08T22:10+08:00', 'en'],
    ['91234567', '2025-01-20T08:10+08:00', 'zh-CN'],
  ] as const) {
    const order = await startDiner(mobile, now, locale)
    for (let orders = 0; orders < 60; orders++) {
      const end = await order()
      if (end?.reply.ok) for (const { kind } of end.rows) seen.add(kind)
      else if (end) refused.push(end)
    }
  }
  expect(refused).toEqual([])
  expect(seen).toEqual(new Set(rows))
})
