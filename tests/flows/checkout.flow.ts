import { expect } from 'vitest'
import { checkOutLunch } from './checkOutLunch.ts'
import { flow, handsOn, whileSending } from './flow.ts'

flow('two windows that send the same cart at once make only one order', async (one) => {
  const { front, origin, page } = one
  await checkOutLunch(one)
  const other = await page.context().newPage()
  const there = handsOn(other)
  await other.goto(page.url())
  await there.press('Submit')
  // Browsers slow down windows that are covered by others.
  await page.bringToFront()
  await one.press('Submit')
  await whileSending(page, 'order/submit', async () => {
    await one.press('Confirm')
    await other.bringToFront()
    await there.press('Confirm')
  })
  await Promise.all([front, there.front].map((front) => front.getByText('The restaurant has your order').waitFor()))
  // A second order could be on the list even if both windows show the first one.
  await other.goto(`${origin}/customer/?again#/pages/order/index`)
  await there.front.getByRole('article').first().waitFor()
  expect(await there.front.getByRole('article').count()).toBe(1)
})

flow('a checkout survives a reload, and its records are removed when the user leaves it', async (walk) => {
  const { front, page, press } = walk
  await checkOutLunch(walk)
  await press('S$5')
  await page.reload()
  await front.getByRole('button', { name: 'S$5', pressed: true }).waitFor()
  await front.getByRole('radio', { name: 'Pick up' }).click()
  await page.reload()
  await front.getByRole('radio', { name: 'Pick up', checked: true }).waitFor()
  await page.goBack()
  await page.waitForFunction(() => !Object.keys(sessionStorage).some((key) => key.startsWith('page-')))
})
