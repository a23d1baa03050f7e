import { expect } from 'vitest'
import { restaurants } from '../../demo/world/catalogue/known.ts'
import { patience } from '../patience.ts'
import { browser, flow, handsOn, type Walk } from './flow.ts'
import { signInWithPassword, takePhone } from './onPhone.ts'
import { signInFromMe } from './signInFromMe.ts'

/** Adds so much tofu in the menu of the group's restaurant, and submits it. */
async function choose({ front, press, tap }: Walk, count: number) {
  await press(/^Cloud Hill Kitchen/)
  const tofu = front.locator('[data-dish]', { hasText: 'Mapo tofu' })
  for (let added = 0; added < count; added++) await tap(tofu.getByRole('button', { name: /^One more/ }))
  await press('Check out')
  await press('Submit')
}

flow('two friends choose on their own phones, see each other choose, and one of them orders for both', async (mei) => {
  await mei.press('Me')
  await signInFromMe(mei, 'Lin Mei', '91234567')
  await mei.open(`pages/restaurant/index?id=${restaurants.cloudHill}`)
  await mei.press('Order together')
  await mei.press('Choose dishes')
  const group = await mei.page.evaluate(() => JSON.parse(localStorage.getItem('groupOrder')!).orderTransactionId)

  const phone = await takePhone(browser, { serviceWorkers: 'block' })
  phone.setDefaultTimeout(patience)
  const page = await phone.newPage()
  const arjun: Walk = { ...mei, page, ...handsOn(page) }
  await arjun.open(`child/pages/groupbuy/guide?shareId=10001&sn=${group}`)
  await arjun.press('Sign In')
  await signInWithPassword(arjun, '82345678')
  await arjun.front.getByText('0 of 2 ready').waitFor()
  await mei.front.getByText('Arjun').waitFor()

  await choose(arjun, 1)
  await mei.front.getByText('1 of 2 ready').waitFor()
  await arjun.front.getByText('Waiting for leader to submit order').waitFor()
  await choose(mei, 2)
  await arjun.front.getByText('2 of 2 ready').waitFor()

  await mei.press(/^Payment Type/)
  await mei.press(/^Cash/)
  await mei.press('Submit')
  await mei.press('Confirm')
  await mei.front.getByText('Order Summary').first().waitFor()
  await arjun.press('Confirm')
  await arjun.front.getByText('Order Summary').first().waitFor()
  expect(arjun.page.url()).toContain(`orderTransactionId=${group}`)
  await phone.close()
})
