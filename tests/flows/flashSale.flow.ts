import { flow, pull } from './flow.ts'
import { signInFromMe } from './signInFromMe.ts'

flow('an offer is bought in the first second of its sale, and then ordered', async (walk) => {
  const { front, open, page, press, tap } = walk
  await press('Me')
  await signInFromMe(walk, 'Lin Mei', '91234567')
  await pull('flash-rush', { rush: 0 })
  await pull('clock', { time: '2025-03-05T12:31:57+08:00' })

  // The clock of this phone shows another day than that of the services.
  await open('activity2/pages/seckill/seckill')
  await tap(front.getByRole('tab', { name: '12:32' }))
  const duck = front.locator('article', { hasText: 'Half a duck' })
  await tap(duck.getByRole('button', { name: 'Buy Now' }))
  await press('Submit')
  await press('Use Now')
  await page.getByRole('button', { name: 'Clear' }).waitFor()

  await open('activity2/pages/seckill/seckill')
  await front.getByText('1 sold · 29 left').waitFor()
})
