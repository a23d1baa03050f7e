/*
 * Sends random orders from the app's own carts and checkouts to the demo services, to prove that
 * both agree on rules and prices. `startDiner` returns a function that fills a cart, picks the
 * checkout by the kind of cart, places the order and clears the cart. The random draws come from
 * one shopper in a fixed sequence, so adding or moving a draw changes the orders after it.
 */
import { expect, test } from 'vitest'
import { pastPurchase } from '#demo/orders/made/buy'
import { fromFlashSale } from '#demo/orders/seed/wares'
import { inLanguage } from '#demo/server/language'
import { restaurants } from '#demo/world/catalogue/known'
import { toCents } from '#demo/world/money'
import { nearby, places } from '#demo/world/places'
import type { CartItem } from '@/app/carts'
import { fees } from '@/app/orders/fees'
import type { Restaurant } from '@/app/shops'
import type { Dish } from '@/restaurant/services'
import { dataOf, startShopper, type Locale } from '../../tests/startShopper'
import type { PriceRow } from './price/price'

/** Somebody who orders random dishes, the same ones in every run. */
async function startDiner(mobile: string, now: string, locale: Locale) {
  const { goTo, happens, info, next, order, pick, some, world } = await startShopper(mobile, now, locale)
  const { cartKeyOf, readCartKey, useCart } = await import('@/app/carts')
  const { groupsOf, pickSpecification, raiseOption, startChoice } = await import('@/restaurant/dish/dishChoice')
  const { orderLine } = await import('@/restaurant/dish/dishLine')
  const { getMenu, getShopInfo } = await import('@/restaurant/services')
  const { getAddOnActivity, getRecommendations } = await import('./extras/services')
  const { foodStreetCheckout } = await import('./foodStreet/foodStreetCheckout')
  const { restaurantCheckout } = await import('./restaurantCheckout')

  /** A dish with random options; nothing if they aren't allowed. */
  function linesOf(dish: Dish, shop: Restaurant, more: Partial<CartItem> = {}) {
    let choice = startChoice(dish)
    if (dish.detailList?.length) choice = pickSpecification(choice, pick(dish.detailList))
    for (const group of groupsOf(dish)) {
      // The count may be a fraction: 2.5 runs at 2.5, 1.5 and 0.5, so three taps.
      for (let taps = next() * 10; taps > 0; taps--) {
        const tapped = raiseOption(choice, group, pick(group.itemList))
        // A tap that isn't allowed answers with a reason, and the choice stays as it was.
        if (!('why' in tapped)) choice = tapped
      }
    }
    const line = orderLine(choice, shop.restaurantName)
    return 'why' in line ? [] : [{ ...line, ...more }]
  }

  async function fillCart() {
    const main = happens(0.5) ? world.catalogue.byId(pick(Object.values(restaurants)))! : pick(world.catalogue.all)
    const isNewYear = main.newYearMenu.length > 0 && happens(0.5)
    // A New Year cart is never shared, so it belongs to one restaurant.
    const isShared = !isNewYear && happens(0.7)
    const cartKey = cartKeyOf({ ...main.record, combineOrderAreaId: isShared ? main.areaId : undefined }, isNewYear)
    const { kind, id: areaId } = readCartKey(cartKey)
    // Stays empty unless the cart belongs to an area, so other carts get dishes of `main` alone
    // here.
    const others = world.catalogue.all.filter((other) => kind === 'area' && other !== main && other.areaId === areaId)
    // Looks a little beyond the reach, 5.5 for a reach of 5, so that some addresses may be too
    // far.
    const around = nearby(places, main, 1.1 * main.reach)
    const to = pick(around.filter(({ countryCode }) => countryCode === main.record.countryCode))
    goTo(to)

    const cart = useCart(cartKey)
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
      // Mandatory dishes are added along with the random ones, since an order that lacks them
      // would be held back.
      const mandatory = menu.filter(({ dishId }) => shop.mandatoryDishs?.includes(dishId))
      const chosen = Array.from({ length: 1 + next() * 4 }, () => pick(menu))
      const dishes = [...mandatory, ...chosen, ...some(activity?.dishList ?? [], 0.3)]
      add(
        dishes.flatMap((dish) => linesOf(dish, shop)),
        shop,
      )

      // Only dishes without specifications or items, so that the line needs no choices and the
      // sale price can simply replace its own.
      const [bought] = some(
        menu.filter((dish) => !dish.detailList && !dish.items),
        0.1,
      )
      if (bought) {
        // Takes 30 percent off, rounded to the cent: 9.99 gives 699.3, then 699, then 6.99.
        const dishPrice = Math.round(bought.dishPrice * 70) / 100
        const sold = fromFlashSale(world, restaurantId, bought.dishId, toCents(3 * dishPrice), 3)
        // The purchase has to exist in the world before the line can refer to it by its order id.
        const { record } = pastPurchase(world, info.userId, sold, world.clock.now())
        const seckillOrderId = Number(record.orderTransactionId)
        add(linesOf(bought, shop, { dishPrice, type: 'seckillProduct', seckillOrderId }), shop)
      }
    }
    if (happens(0.3)) {
      const orderInfo = { userId: info.userId, restaurantList: [inLanguage(main.record, 'en')] }
      // There may be no recommendation. Then `dishes` is empty, and the missing restaurant is
      // never read.
      const [recommended] = await dataOf(getRecommendations({ orderInfo }))
      const dishes = some(recommended?.dishList ?? [], 0.5)
      add(
        dishes.flatMap((dish) => linesOf(dish, recommended!, { isRecommend: 'Y' })),
        recommended!,
      )
    }
    for (const line of some(cart.lines.value, 0.3)) cart.raise(line)
    return { cart, kind, cartKey, areaId, to }
  }

  /** Places an order. Answers what the services said; nothing if the app didn't send it. */
  return async () => {
    const { cart, kind, cartKey, areaId, to } = await fillCart()
    // Dishes whose options weren't allowed give no lines, so a cart can end up empty.
    if (!cart.lines.value.length) return
    // No minimum of the area is given, so the app counts it as 0.
    const ofArea = () => foodStreetCheckout(cartKey, () => ({ areaId }))
    const end = await (kind === 'area' ? order(ofArea(), to) : order(restaurantCheckout(cartKey), to))
    // The next order must not start with lines left over from this one.
    cart.clear()
    return end
  }
}

const rows: PriceRow['kind'][] = [
  'dishes',
  ...fees,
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
    for (let orders = 0; orders < 30; orders++) {
      const end = await order()
      // An order that the app didn't send has no `end`, and counts as neither seen nor refused.
      if (end?.reply.ok) for (const { kind } of end.rows) seen.add(kind)
      else if (end) refused.push(end)
    }
  }
  expect(refused).toEqual([])
  // Guards the test itself: if the random orders stopped producing some kind of price row,
  // agreement on it would no longer be tested.
  expect(seen).toEqual(new Set(rows))
})
