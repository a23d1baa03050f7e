import { expect } from 'vitest'
import { flow } from './flow.ts'

flow(
  'a double tap that closes a sheet hits nothing below it, and the focus returns to its button',
  async ({ front, open, page, press }) => {
    await open('pages/address/newd')
    await front.getByRole('button', { name: 'Save' }).waitFor()
    await press('Country code +65')
    await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).dblclick()
    await page.waitForTimeout(300)
    expect(await page.locator('.toast').textContent()).toBe('')
    await front.locator(':focus', { hasText: '+65' }).waitFor()
  },
)
