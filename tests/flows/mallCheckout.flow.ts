import { goods, mallShops } from '../../demo/world/catalogue/known.ts'
import { flow, pull } from './flow.ts'
import { signInFromMe } from './signInFromMe.ts'

flow('goods of the mall, from the shop to the order, while everything changes', async (walk) => {
  const { front, open, page, press, tap } = walk
  await press('Me')
  await signInFromMe(walk, 'Lin Mei', '91234567')
  await open(`child/pages/shop/shop?id=${mallShops.chilliPost}`)
  const add = (name: string) => tap(front.getByRole('button', { name: `One more: ${name}` }).first())
  for (const name of ['Crunchy chilli oil', 'Crunchy chilli oil', 'Hotpot base']) await add(name)
  await press('Check out')
  await press(/^Payment Type/)
  await press(/^Cash/)
  await page.reload()

  const total = front.getByText('Total').locator('..').locator('b')
  await front.getByRole('button', { name: 'Submit', disabled: false }).waitFor()
  const before = await total.textContent()
  const { bargains } = await pull('clock', { minutes: 0 })
  await pull('friend-cuts', { cutTransactionId: bargains[0].cutTransactionId })
  await front.getByText(/cut S\$0.50/).waitFor()
  await page.waitForFunction((before) => !document.body.textContent.includes(before!), before)

  await pull('dish-stock', { restaurantId: mallShops.chilliPost, dishId: goods.plain, goodsStock: 1 })
  await press('Submit')
  await press('Confirm')
  await page.getByText('Only 1 left').waitFor()
  await press('Got it')
  await pull('faults', { path: 'order/submit', kind: 'lose', times: 1 })
  await press('Submit')
  await press('Confirm')
  await front.getByText('Order Summary').waitFor()
  await page.reload()
  await front.getByText('Order Summary').waitFor()
})
