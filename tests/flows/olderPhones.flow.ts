import { expect } from 'vitest'
import { restaurants } from '../../demo/world/catalogue/known.ts'
import { flow } from './flow.ts'

/** What is missing in other browsers. These functions run in the browser, before the app does. */
const surroundings = {
  'on the oldest phones': () => {
    const missing: [object, string][] = [
      [URLSearchParams.prototype, 'size'],
      [URL, 'canParse'],
      [AbortSignal, 'any'],
      [Promise, 'withResolvers'],
      [Array, 'fromAsync'],
      [HTMLElement.prototype, 'showPopover'],
      [window, 'requestIdleCallback'],
    ]
    for (const [owner, name] of missing) Reflect.deleteProperty(owner, name)
    Object.defineProperty(window, 'navigation', { value: undefined })
  },
  'where the browser blocks its storage': () => {
    const block = () => {
      throw new DOMException('Access is denied for this document.', 'SecurityError')
    }
    Object.defineProperty(window, 'localStorage', { configurable: true, get: block })
  },
}

for (const [name, prepare] of Object.entries(surroundings)) {
  flow(`the app works ${name}`, async ({ front, open, page, press, told }) => {
    await page.addInitScript(prepare)
    await page.goto('about:blank')
    await open(`pages/restaurant/index?id=${restaurants.cloudHill}`)
    await front.locator('[data-dish]', { hasText: 'Water-boiled fish' }).getByRole('button', { name: 'Choose' }).click()
    await press('Add to Cart')
    await told('Please Select Spice')
    expect(await page.locator('dialog .toast').count()).toBe(1)

    await press('Medium')
    await press('Add to Cart')
    await told('Added successfully')
    await press(/^Shopping Cart \(1\)/)
    await press('Clear')
    await press('Confirm')
    await front.getByRole('button', { name: /^Shopping Cart \(0\)/ }).waitFor()
  })
}
