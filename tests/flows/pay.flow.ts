import { checkOutLunch } from './checkOutLunch.ts'
import { flow, pull, type Walk } from './flow.ts'

/** Lin Mei orders lunch with a new card. Answers the bank's page, which opens inside the app. */
async function orderByNewCard(walk: Walk) {
  const { page, press } = walk
  await checkOutLunch(walk, /^Credit or debit card/)
  await press('Pay with another card')
  await press('Submit')
  await press('Confirm')
  const bank = page.frameLocator('iframe')
  await bank.getByRole('button', { name: /^Pay/ }).waitFor()
  return bank
}

flow('a new card is declined at first, then charged, and the app believes only the services', async (walk) => {
  const { front, page } = walk
  const bank = await orderByNewCard(walk)
  await bank.getByRole('button', { name: 'Let it fail' }).click()
  await bank.getByText('Declined. Nothing was charged.').waitFor()

  const orderTransactionId = new URLSearchParams(page.url().split('?')[1]).get('orderTransactionId')
  const sayPaid = (orderTransactionId: string | null) =>
    parent.postMessage([{ dataType: 'VnOnePayGoBack', orderTransactionId }], '*')
  await page.evaluate(sayPaid, orderTransactionId)
  await page.frames().at(-1)!.evaluate(sayPaid, 'of another order')
  // An app that believed these messages would have left the bank's page by now.
  await page.waitForTimeout(500)

  await pull('bank-delay', { seconds: 2 })
  await bank.getByRole('button', { name: /^Pay/ }).click()
  await front.getByText(/^We are confirming your payment/).waitFor()
  await front.getByText('Payment Successful').waitFor()
  await front.getByText('The restaurant has your order').waitFor()
})

flow("a user leaves the bank's page and pays in the browser, and the order is paid", async (walk) => {
  const { front, page, press, tap } = walk
  await orderByNewCard(walk)
  const opened = page.context().waitForEvent('page')
  await tap(front.getByRole('link', { name: 'Open in browser' }))
  const bank = await opened
  await page.bringToFront()
  await press('Back')
  await front.getByText('Waiting for your payment').waitFor()

  await bank.getByRole('button', { name: /^Pay/ }).click()
  await front.getByText('The restaurant has your order').waitFor()
})
