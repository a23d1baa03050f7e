import { flow, handsOn, pull, whileSending } from './flow.ts'
import { signInFromMe } from './signInFromMe.ts'

flow('two windows order the last one of an offer, which is bought once and handed out at the counter', async (walk) => {
  const { front, open, page, press, tap } = walk
  await press('Me')
  await signInFromMe(walk, 'Lin Mei', '91234567')
  await pull('flash-rush', { rush: 0 })
  await open('activity2/pages/seckill/seckill')
  await tap(front.locator('article', { hasText: 'Duck rice' }).getByRole('button', { name: 'Buy Now' }))
  await front.getByRole('button', { name: 'Submit' }).waitFor()

  const window = await page.context().newPage()
  await window.goto(page.url())
  const other = handsOn(window)
  await other.front.getByRole('button', { name: 'Submit' }).waitFor()
  await pull('flash-stock', { left: 1 })
  await whileSending(page, 'unified/order/submit', () => Promise.all([press('Submit'), other.press('Submit')]))
  for (const one of [page, window]) await one.getByRole('heading', { name: 'Flash Sale Success!' }).waitFor()
  await window.close()

  await press('Use Offline')
  await page.getByAltText('Show QR Code').waitFor()
  const { orderTransactionId } = (await pull('flash-rush', { rush: 0 })).itemsForCounters[0]
  await pull('use-flash-item', { orderTransactionId })
  await page.getByRole('status').getByRole('heading', { name: 'Used' }).waitFor()

  await open('activity/pages/seckill/seckill')
  await front.getByRole('tab', { name: '2 To be Used' }).waitFor()
  await front.getByRole('tab', { name: '2 Used' }).waitFor()
})
