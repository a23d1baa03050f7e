import { createDemo } from '#demo/createDemo'
import { goodsOf, mallShopOf } from '#demo/mall/records'
import { inLanguage } from '#demo/server/language'
import { people } from '#demo/world/catalogue/known'
import { addressOf, placeAt } from '#demo/world/places'
import type { CartItem } from '@/app/carts'
import type { MallGoods } from '@/mall/services'
import { atCheckout } from './atCheckout'
import { payInCash } from './payInCash'
import { startApp } from './startApp'

/** Where Lin Mei lives. */
const home: Record<string, string> = { SG: '18 Sago Street', MY: '84 Jalan Petaling' }

/** Starts the app for Lin Mei at lunch, with goods of one shop in her cart: their ids and counts. She pays in cash. */
export async function startMall(shopId: number, ordered: Record<number, number>, more: Partial<CartItem> = {}) {
  const demo = createDemo()
  const app = await startApp({ demo })
  await app.signIn('91234567')
  const { useCart } = await import('@/app/carts')
  const { placeOf, usePlace } = await import('@/app/place')
  const { deliveryCountry, goodsLine } = await import('@/mall/goods/goodsLine')
  const { mallCheckoutPage } = await import('@/mall/routes')
  await payInCash()
  const shop = inLanguage(mallShopOf(demo.world.catalogue.byId(shopId)!), 'en')
  const { addresses } = demo.world
  const address = { ...addressOf(placeAt(home[shop.countryCode]!)), userName: 'Lin Mei', mobile: '91234567' }
  usePlace().set(placeOf(addresses.of(people.linMei).add({ ...address, countryArea: '+65' })))
  const restaurant = `s${shopId}`
  const cart = useCart(restaurant)
  for (const [id, count] of Object.entries(ordered)) {
    const goods: MallGoods = inLanguage(goodsOf(demo.world.catalogue.dish(shopId, Number(id))!), 'en')
    const deliveryArea = deliveryCountry(goods, shop.countryCode)
    cart.add({ ...goodsLine(goods, { count, shopName: shop.shopName, deliveryArea }), ...more }, shop)
  }
  return {
    ...app,
    ...atCheckout(app),
    cart,
    shop,
    checkOut: (mothersday?: string) => void app.open(mallCheckoutPage, { restaurant, mothersday }),
  }
}
