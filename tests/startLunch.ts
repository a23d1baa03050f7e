import { expect, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { atLunch, restaurants } from '#demo/world/catalogue/known'
import type { CheckoutQuery } from '@/checkout/routes'
import { dishLine } from './dishLine'
import { payInCash } from './payInCash'
import { startApp } from './startApp'

export const greens = 'Stir-fried morning glory 空心菜'
export const noodles = 'Sweet water noodles 甜水面'
export const tofu = 'Mapo tofu 麻婆豆腐'

/** Lin Mei at lunch, with these dishes of Cloud Hill in her cart, each as often as it stands here. She pays in cash. */
export async function startLunch(...names: string[]) {
  const demo = createDemo({ now: atLunch })
  const app = await startApp({ demo })
  await app.signIn('91234567')
  await payInCash()
  const { useCart } = await import('@/app/carts')
  const { checkoutPage } = await import('@/checkout/routes')
  const { record } = demo.world.catalogue.byId(restaurants.cloudHill)!
  const cart = useCart('r101')
  for (const name of names) cart.add(dishLine(demo, restaurants.cloudHill, name), record)
  return {
    ...app,
    cart,
    checkOut: (query: Partial<CheckoutQuery> = {}) => void app.open(checkoutPage, { restaurant: 'r101', ...query }),
    /** The order can go. */
    whenReady: () => vi.waitFor(async () => expect(await app.button('Submit')).toHaveProperty('disabled', false)),
    async order() {
      await app.press('Submit')
      await app.press('Confirm')
    },
    /** The orders that were sent, whatever became of them. */
    sent: () => demo.calls.filter(({ path }) => path.endsWith('order/submit')).map(({ body }) => body),
  }
}
