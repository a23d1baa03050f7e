import sharp from 'sharp'
import { expect } from 'vitest'
import { checkOutLunch } from './checkOutLunch.ts'
import { flow, pull } from './flow.ts'

flow('who has ordered sees his food come, has it again another time, and says how it was', async (walk) => {
  const { front, open, page, press, told } = walk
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
  const order = new URL(page.url()).hash.split('?')[1]!

  await page.goBack()
  await press('Order Again')
  await front.getByText('Mapo tofu').first().waitFor()
  await press('Check out')
  await front.getByRole('button', { name: 'Submit' }).waitFor()

  // A phone held upright takes pictures that lie on their side, and says so.
  const photo = sharp({ create: { width: 4000, height: 3000, channels: 3, background: '#f4ae00' } })
  await open(`pages/order/comment?${order}`)
  await front.getByLabel('Add Photo').setInputFiles({
    name: 'lunch.jpg', mimeType: 'image/jpeg', buffer: await photo.withMetadata({ orientation: 6 }).jpeg().toBuffer(),
  })
  await front.getByRole('radiogroup', { name: 'Overall' }).locator('label').last().click()
  await press('Done')
  await told('Commit successfully')
  await front.getByRole('button', { name: 'Submit' }).waitFor()
  await open('pages/restaurant/index?id=101')
  await front.getByRole('tab', { name: /^Reviews/ }).click()
  const size = await front.getByRole('img', { name: 'Photo 1' }).first()
    .evaluate(async (picture: HTMLImageElement) => {
      const { height, width } = await createImageBitmap(await (await fetch(picture.src)).blob())
      return [width, height]
    })
  expect(size).toEqual([1200, 1600])
})
