import { expect } from 'vitest'
import { restaurants } from '../demo/world/catalogue/known.ts'
import { flow, handsOn, type Walk } from './flow.ts'
import { signInFromMe } from './signInFromMe.ts'

/** Lin Mei is about to order lunch, to be paid in cash. */
async function checkOut(walk: Walk) {
  const { front, origin, page, press } = walk
  await press('Me')
  await signInFromMe(walk, 'Lin Mei', '91234567')
  await page.goto(`${origin}/customer/#/pages/restaurant/index?id=${restaurants.cloudHill}`)
  const tofu = front.locator('[data-dish]', { hasText: 'Mapo tofu' })
  for (const more of [/^One more/, /^One more/]) await tofu.getByRole('button', { name: more }).click()
  await press('Check out')
  await press(/^Payment Type/)
  await press(/^Cash/)
}

flow('two windows that order the same cart at once make one order', async (one) => {
  const { front, origin, page } = one
  await checkOut(one)
  const other = await page.context().newPage()
  const there = handsOn(other)
  await other.goto(page.url())
  await fetch(`${origin}/demo/faults`, {
    method: 'POST', body: JSON.stringify({ path: 'order/submit', kind: 'delay', milliseconds: 4000 }),
  })
  await there.press('Submit')
  // Windows behind others hardly move.
  await page.bringToFront()
  await one.press('Submit')
  await one.press('Confirm')
  await other.bringToFront()
  await there.press('Confirm')
  await Promise.all([front, there.front].map((front) => front.getByText('The restaurant has your order').waitFor()))
  // Only one of them may have been led to it.
  await other.goto(`${origin}/customer/?again#/pages/order/index`)
  await there.front.getByRole('article').first().waitFor()
  expect(await there.front.getByRole('article').count()).toBe(1)
})

flow('a checkout stands as it was after a reload, and leaves nothing behind', async (walk) => {
  const { front, page, press } = walk
  await checkOut(walk)
  await press('S$5')
  await page.reload()
  await front.getByText('Tip', { exact: true }).waitFor()
  await front.getByRole('radio', { name: 'Pick up' }).click()
  await page.reload()
  await front.getByRole('radio', { name: 'Pick up', checked: true }).waitFor()
  await page.goBack()
  await page.waitForFunction(() => !sessionStorage.length)
})
