import { expect } from 'vitest'
import { people } from '../../demo/world/catalogue/known.ts'
import { flow, handsOn, pull, whileSending } from './flow.ts'
import { signInWithPassword } from './onPhone.ts'

const voucher = 'user/pages/vip/useCoupon?voucherId=1040&memberCardType=memberCard'

flow('two windows use a voucher at once, and the counter gets one order', async ({ page, ...hands }) => {
  await pull('give-membership', { userId: people.linMei })
  await hands.open('pages/my/login')
  await signInWithPassword(hands, '91234567')
  const other = await page.context().newPage()
  const windows = [hands, handsOn(other)]
  for (const { open, press } of windows) {
    await open(voucher)
    await press('Confirm to use')
  }
  await whileSending(page, '1040/verify', () => Promise.all(windows.map(({ press }) => press('Confirm'))))

  const orders = [page, other].map((window) =>
    window.getByRole('dialog', { name: 'Applied Successfully' }).locator('dd').first(),
  )
  const [one, two] = await Promise.all(orders.map((order) => order.innerText()))
  expect(one).toMatch(/\d/)
  expect(two).toBe(one)

  await hands.press('Close')
  await other.getByText('Used', { exact: true }).waitFor()
  expect(await other.getByRole('button', { name: 'Confirm to use' }).count()).toBe(0)
})
