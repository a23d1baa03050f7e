import { restaurants } from '../../demo/world/catalogue/known.ts'
import type { Walk } from './flow.ts'
import { signInFromMe } from './signInFromMe.ts'

/** Lin Mei opens the checkout with her lunch, and chooses cash or another way to pay. */
export async function checkOutLunch(walk: Walk, payType = /^Cash/) {
  const { front, open, press } = walk
  await press('Me')
  await signInFromMe(walk, 'Lin Mei', '91234567')
  await open(`pages/restaurant/index?id=${restaurants.cloudHill}`)
  const tofu = front.locator('[data-dish]', { hasText: 'Mapo tofu' })
  for (const more of [/^One more/, /^One more/]) await tofu.getByRole('button', { name: more }).click()
  await press('Check out')
  await press(/^Payment Type/)
  await press(payType)
}
