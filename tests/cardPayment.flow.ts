import { restaurants } from '../demo/world/catalogue/known.ts'
import { flow, type Walk } from './flow.ts'
import { signInFromMe } from './signInFromMe.ts'

const pull = (origin: string, lever: string, sent: object) =>
  fetch(`${origin}/demo/${lever}`, { method: 'POST', body: JSON.stringify(sent) })

/** Lin Mei orders lunch, and is on the bank's page to pay it with a new card. */
async function orderByNewCard(walk: Walk) {
  const { front, origin, page, press } = walk
  await press('Me')
  await signInFromMe(walk, 'Lin Mei', '91234567')
  await page.goto(`${origin}/customer/#/pages/restaurant/index?id=${restaurants.cloudHill}`)
  for (const dish of ['Mapo tofu', 'Sweet water noodles']) {
    await front.locator('[data-dish]', { hasText: dish }).getByRole('button', { name: /^One more/ }).click()
  }
  await press('Check out')
  await press(/^Payment Type/)
  await press(/^Credit or debit card/)
  await press('Pay with another card')
  await press('Submit')
  await press('Confirm')
  return front.frameLocator('iframe').getByRole('button', { name: /^Pay/ })
}

flow('what the bank\'s page says of a card is checked, and nobody else is heard', async (walk) => {
  const { front, origin, page } = walk
  const pay = await orderByNewCard(walk)
  await pay.waitFor()
  const bank = page.frames().at(-1)!
  const orderTransactionId = new URLSearchParams(page.url().split('?')[1]).get('orderTransactionId')
  const say = (orderTransactionId: string | null) =>
    parent.postMessage([{ dataType: 'VnOnePayGoBack', orderTransactionId }], '*')
  await page.evaluate(say, orderTransactionId)
  await bank.evaluate(say, 'another order')

  await pull(origin, 'bank-delay', { seconds: 2 })
  await pay.click()
  await front.getByText(/^We are asking your bank/).waitFor()
  await front.getByText('Payment Successful').waitFor()
  await front.getByText('The restaurant has your order').waitFor()
})

flow('a card page can be left, and its order is paid all the same', async (walk) => {
  const { front, page, press } = walk
  await (await orderByNewCard(walk)).waitFor()
  const opened = page.context().waitForEvent('page')
  await front.getByRole('link', { name: 'Open in browser' }).click()
  const bank = await opened
  await page.bringToFront()
  await press('Back')
  await front.getByText('Waiting for your payment').waitFor()

  await bank.getByRole('button', { name: /^Pay/ }).click()
  await bank.getByText(/^Paid/).waitFor()
  await page.goForward()
  await front.getByText('The restaurant has your order').waitFor()
})
