import { expect } from 'vitest'
import { restaurants } from '../../demo/world/catalogue/known.ts'
import { flow } from './flow.ts'

flow(
  "after a move to another country, the app has that country's money and carts",
  async ({ fill, front, open, page, press }) => {
    const header = front.locator('header').first()

    async function moveTo(country: string, words: string, place: RegExp) {
      await header.getByRole('button').first().click()
      await press(/^Country/)
      await press(country)
      await fill('Postal code or places', words)
      await page.keyboard.press('Enter')
      await press(place)
      await expect.poll(() => page.url()).toContain('pages/index/index')
      await header.getByRole('button').first().getByText(words).waitFor()
    }

    async function openCart(restaurantId: number) {
      await open(`pages/restaurant/index?id=${restaurantId}`)
      const bar = front.getByRole('button', { name: /^Shopping Cart/ })
      await bar.waitFor()
      return bar
    }

    await moveTo('Singapore', 'Sago', /^18 Sago Street/)
    const cart = await openCart(restaurants.cloudHill)
    await front
      .locator('[data-dish]', { hasText: 'Mapo tofu' })
      .getByRole('button', { name: /^One more/ })
      .click()
    await expect.poll(() => cart.textContent()).toContain('S$12.80')
    await press('Back')

    await moveTo('Malaysia', 'Jalan Alor', /Jalan Alor/)
    expect(await (await openCart(restaurants.inKualaLumpur)).textContent()).toContain('RM0')
    await press('Back')

    await moveTo('Singapore', 'Sago', /^18 Sago Street/)
    expect(await (await openCart(restaurants.cloudHill)).textContent()).toContain('S$12.80')
  },
)
