/*
 * Renders the details of a flash sale dish and checks that its option is shown with the name of
 * its group if it has one, and alone otherwise.
 */
import { expect, it } from 'vitest'
import { h } from 'vue'
import type { CartOption } from '@/app/carts'
import { startApp } from '../../../tests/startApp'

it.each([
  ['a cart', { itemType: 'Size', itemName: 'Large' }, 'Size: Large'],
  ['an order, which has no names of groups', { itemName: 'Large' }, 'Large'],
])('the option of a flash sale dish in %s reads as it was chosen', async (_, option, text) => {
  const { screen, show } = await startApp()
  const { default: LineDetails } = await import('./LineDetails.vue')
  const line = { type: 'seckillProduct', dishItems: [option as CartOption], dishSpecs: [], dishExtra: '' }
  show(() => h(LineDetails, { line, currency: 'S$' }))
  // The pattern is anchored only at the end, so it finds both forms; the exact comparison then
  // tells them apart.
  expect((await screen.findByText(/Large$/)).textContent).toBe(text)
})
