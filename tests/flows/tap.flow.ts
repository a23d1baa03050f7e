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

flow('a tapped dish of a party gets its tick, unless it is one too many', async ({ front, open, press, tap }) => {
  await open('child/pages/buffet/index')
  for (const name of [/^Please Select/, 'PM 12', 'PM 12:30', /^Sichuan/]) await press(name)
  const dishes = front.getByRole('checkbox')
  for (const dish of [0, 1, 2]) await tap(dishes.nth(dish))
  expect(await Promise.all([0, 1, 2].map((dish) => dishes.nth(dish).isChecked()))).toEqual([true, true, false])
})
