import { createDemo } from '#demo/createDemo'
import { restaurants } from '#demo/world/catalogue/known'
import type { CheckoutQuery } from '@/checkout/routes'
import { atCheckout } from './atCheckout'
import { dishLine, recordOf } from './dishLine'
import { payInCash } from './payInCash'
import { startApp } from './startApp'

export const greens = 'Stir-fried kangkong 空心菜'
export const noodles = 'Sweet water noodles 甜水面'
export const tofu = 'Mapo tofu 麻婆豆腐'

/** Starts the app for Lin Mei at lunch, with these dishes of Cloud Hill in her cart. She pays in cash. */
export async function startLunch(...names: string[]) {
  const demo = createDemo()
  const app = await startApp({ demo })
  await app.signIn('91234567')
  await payInCash()
  const { useCart } = await import('@/app/carts')
  const { checkoutPage } = await import('@/checkout/routes')
  const record = recordOf(demo, restaurants.cloudHill)
  const cart = useCart('r101')
  for (const name of names) cart.add(dishLine(demo, restaurants.cloudHill, name), record)
  return {
    ...app,
    ...atCheckout(app),
    cart,
    checkOut: (query: Partial<CheckoutQuery> = {}) => void app.open(checkoutPage, { restaurant: 'r101', ...query }),
  }
}
