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

/**
 * Runs in the browser, before the app does. A browser that translates the page puts texts of its own in the place of the app's,
 * and Vue goes on writing into those that are gone. Only in an element without anything else does it replace all that is there.
 */
function watchTexts() {
  const { get, set } = Object.getOwnPropertyDescriptor(Node.prototype, 'nodeValue')!
  Object.defineProperty(Text.prototype, 'nodeValue', {
    get,
    set(this: Text, text: string) {
      if (this.isConnected && this.data.trim())
        reportError(new Error(`"${this.data}" changes to "${text}". It needs an element of its own, such as a <span>`))
      set!.call(this, text)
    },
  })
}

flow('what changes is also new on a page that the browser translates', async (walk) => {
  const { front, page, press, tap } = walk
  await page.addInitScript(watchTexts)
  await page.reload()
  await checkOutLunch(walk)
  await press(/^No. of Cutlery/)
  await press('5')
  await press('Other')
  await front.getByRole('textbox').fill('7')
  await press('Confirm')
  await press('S$7')
  await tap(front.getByRole('button', { name: /^One more/ }).first())
  await tap(front.getByRole('radio', { name: 'Pick up' }))
  await press(/^Payment Type/)
  await press(/^PayNow/)
  await press('Submit')
  await press('Confirm')
  await page.getByText('Save QR code').waitFor()
})
