import { flow } from './flow.ts'
import { signInFromMe } from './signInFromMe.ts'

flow('the payment for a foodie card is declined, and succeeds later from the order', async (walk) => {
  const { front, open, page, press, tap } = walk
  await press('Me')
  await signInFromMe(walk, 'Arjun', '82345678')
  await open('child/pages/monthlyCard/detail?avid=1')
  await tap(front.getByRole('button', { name: 'Subscribe Now' }).last())
  await press(/^Payment Type/)
  await press(/^Credit or debit card/)
  await press('Submit')
  await press('Confirm')
  const bank = page.frameLocator('iframe')
  await bank.getByRole('button', { name: 'Let it fail' }).click()
  await bank.getByText('Declined. Nothing was charged.').waitFor()

  await press('Back')
  await press('Pay Order')
  await press(/^Credit or debit card/)
  await press('Pay')
  await bank.getByRole('button', { name: /^Pay/ }).click()
  await front.getByRole('heading', { name: 'Completed' }).waitFor()
  await open('pages/coupon/redBagList')
  await front.getByText('Foodie card').nth(7).waitFor()
  // The first month is over.
  await open('child/pages/monthlyCard/detail?avid=1')
  await front.getByText('Get it at S$9.90').waitFor()
})
