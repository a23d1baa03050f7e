import { expect, test } from 'vitest'
import { goodsOf, mallShopOf } from '#demo/mall/records'
import { pastPurchase } from '#demo/orders/made/buy'
import { fromFlashSale } from '#demo/orders/seed/wares'
import { inLanguage } from '#demo/server/language'
import { mallShops } from '#demo/world/catalogue/known'
import { dishesOn } from '#demo/world/catalogue/menu'
import { toCents } from '#demo/world/money'
import { places } from '#demo/world/places'
import type { PriceRow } from '@/checkout/price/price'
import { mallPrice } from '@/checkout/price/rules'
import type { Way } from '@/checkout/ways'
import { startShopper } from '../../../tests/startShopper'
import type { MallGoods } from '../services'

/** Somebody who orders random goods, the same ones in every run. */
async function startBuyer(mobile: string, now: string) {
  const { goTo, happens, info, next, order, pick, some, world } = await startShopper(mobile, now, 'en')
  const { cartKeyOf, useCart } = await import('@/app/carts')
  const { useChinaContact } = await import('@/checkout/address/chinaContact')
  const { deliveryCountry, goodsLine } = await import('../goods/goodsLine')
  const { mallCheckout } = await import('./mallCheckout')
  useChinaContact().$patch({ consignee: '王芳', mobile: '13800138000', delivery_address: '上海市南京西路1号' })

  function fillCart() {
    const open = world.catalogue.mall.filter(({ record }) => record.inBusiness === 'Y')
    const chosen = happens(0.3) ? world.catalogue.byId(mallShops.teaLadder)! : pick(open)
    const { activity, menu } = chosen
    const shop = inLanguage(mallShopOf(chosen), 'en')
    const { countryCode, shopId, shopName } = shop
    const cartKey = cartKeyOf(shop)
    const cart = useCart(cartKey)
    const to = pick(places.filter((place) => place.countryCode === countryCode))
    goTo(to)

    const onSale = dishesOn(menu).filter(({ goodsStock }) => goodsStock)
    const inCart = [pick(onSale), pick(onSale), pick(onSale), ...some(activity?.dishList ?? [], 0.3)]
    const countryOf = (goods: MallGoods) => deliveryCountry(goods, countryCode)
    const goodsList = inCart.map((dish): MallGoods => inLanguage(goodsOf(dish), 'en'))
    for (const goods of goodsList.filter((each) => countryOf(each) === countryOf(goodsList[0]!))) {
      const spec = goods.goodsSpecsList?.length ? pick(goods.goodsSpecsList) : undefined
      const count = 1 + Math.floor(next() * 3)
      cart.add(goodsLine(goods, { spec, count, shopName, deliveryArea: countryOf(goods) }), shop)
    }
    const [bought] = some(
      onSale.filter(({ detailList }) => !detailList),
      0.1,
    )
    if (bought) {
      const price = toCents(bought.dishPrice * 0.7)
      const sold = fromFlashSale(world, shopId, bought.dishId, toCents(3 * price), 3)
      const { record } = pastPurchase(world, info.userId, sold, world.clock.now())
      const line = goodsLine(inLanguage(goodsOf(bought), 'en'), { price, count: 2, shopName, deliveryArea: '' })
      const seckillOrderId = Number(record.orderTransactionId)
      cart.add({ ...line, type: 'goodsSeckillProduct', seckillOrderId, goodsStock: 3 }, shop)
    }
    return { cart, cartKey, to }
  }

  /** Places an order. Answers what the services said; nothing if the app didn't send it. */
  return async () => {
    const { cart, cartKey, to } = fillCart()
    const profile = mallCheckout(cartKey)
    const [way] = profile.ways
    const end = await order(profile, to)
    cart.clear()
    return end && { ...end, way: way! }
  }
}

const rows: PriceRow['kind'][] = [
  'dishes',
  'deliveryFee',
  ...mallPrice.fees,
  'paid',
  'redPacket',
  'memberDiscount',
  'shopDiscount',
  'codeDiscount',
]

test('the services accept every order of the mall that the app sends, at its price', async () => {
  const seen = new Set<PriceRow['kind']>()
  const ways = new Set<Way>()
  const refused: unknown[] = []
  for (const [mobile, now] of [
    ['91234567', '2025-03-05T12:30+08:00'],
    ['82345678', '2025-03-07T19:30+08:00'],
  ] as const) {
    const order = await startBuyer(mobile, now)
    for (let orders = 0; orders < 45; orders++) {
      const end = await order()
      if (end?.reply.ok) {
        ways.add(end.way)
        for (const { kind } of end.rows) seen.add(kind)
      } else if (end) refused.push(end)
    }
  }
  expect(refused).toEqual([])
  expect(seen).toEqual(new Set(rows))
  expect(ways).toEqual(new Set(['delivery', 'ticket', 'collect', 'toChina']))
})
