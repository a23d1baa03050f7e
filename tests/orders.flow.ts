import { checkOutLunch } from './checkOutLunch.ts'
import { flow, pull } from './flow.ts'

flow('who has ordered sees his food come, and has it again another time', async (walk) => {
  const { front, page, press } = walk
  await checkOutLunch(walk)
  await press('Submit')
  await press('Confirm')
  await front.getByText('The restaurant has your order').waitFor()

  // Nobody touches the phone: the rider comes by himself, and his place is on the map.
  await pull('clock', { minutes: 7 })
  await front.getByText('Your food is on its way').waitFor()
  await front.locator('.leaflet-marker-icon').getByRole('img').nth(1).waitFor()
  await pull('clock', { minutes: 5 })
  await front.getByText('Delivered').waitFor()

  await page.goBack()
  await press('Order Again')
  await front.getByText('Mapo tofu').first().waitFor()
  await press('Check out')
  await front.getByRole('button', { name: 'Submit' }).waitFor()
})
