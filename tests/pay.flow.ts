import { expect } from 'vitest'
import { restaurants } from '../demo/world/catalogue/known.ts'
import { flow } from './flow.ts'
import { signInFromMe } from './signInFromMe.ts'

flow('a new card is declined at first, then charged, on the bank\'s page inside the app', async (walk) => {
  const { front, origin, page, press } = walk
  await press('Me')
  await signInFromMe(walk, 'Lin Mei', '91234567')
  await page.goto(`${origin}/customer/#/pages/restaurant/index?id=${restaurants.cloudHill}`)
  const water = page.locator('[data-dish]', { hasText: 'Water-boiled fish' })
  await water.getByRole('button', { name: 'Choose' }).click()
  await press('Medium')
  await press('Add to Cart')
  await press('Check out')
  await press(/^Payment Type/)
  await press(/^Credit or debit card/)
  await press('Pay with another card')
  await press('Submit')
  await press('Confirm')

  const bank = page.frameLocator('iframe')
  await bank.getByRole('button', { name: 'Let it fail' }).click()
  await bank.getByText('Declined. Nothing was charged.').waitFor()
  const { unpaid } = await (await fetch(`${origin}/demo/state`)).json() as { unpaid: object[] }
  expect(unpaid).toHaveLength(1)
  await bank.getByRole('button', { name: /^Pay/ }).click()
  await front.getByText('Just placed').waitFor()
  await front.getByText('The restaurant has your order').waitFor()
})
