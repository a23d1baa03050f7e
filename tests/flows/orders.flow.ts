import sharp from 'sharp'
import { expect } from 'vitest'
import { atLunch } from '../../demo/world/catalogue/known.ts'
import { checkOutLunch } from './checkOutLunch.ts'
import { flow, pull } from './flow.ts'

/** Photos that are taken upright are stored on their side, with a note about that and much else in their Exif data. */
const photo = async (width: number, height: number) => ({
  name: `${width}.jpg`,
  mimeType: 'image/jpeg',
  buffer: await sharp({ create: { width, height, channels: 3, background: '#f4ae00' } })
    .withMetadata({ orientation: 6 })
    .jpeg()
    .toBuffer(),
})

/** The heights of a restaurant's name at many widths, with and without the arrow behind it, which mustn't need a line of its own. */
function heightsOfName(name: HTMLElement) {
  const arrow = name.querySelector('svg')!
  const heights = ['', 'none'].map((display) => {
    arrow.style.display = display
    return Array.from({ length: 200 }, (_, more) => {
      name.style.width = `${100 + more}px`
      return name.offsetHeight
    })
  })
  name.removeAttribute('style')
  arrow.removeAttribute('style')
  return heights
}

flow('a user follows an order on the map, orders again, rates the food, and asks for money back', async (walk) => {
  const { fill, front, open, page, press, told } = walk
  await checkOutLunch(walk)
  await press('Submit')
  await press('Confirm')
  await front.getByText('The restaurant has your order').waitFor()

  // The page updates by itself, and shows the rider on the map.
  await pull('clock', { minutes: 7 })
  await front.getByText('Your food is on its way').waitFor()
  await front.locator('.leaflet-marker-icon').getByRole('img').nth(1).waitFor()
  await pull('clock', { minutes: 5 })
  await front.getByText('Delivered').waitFor()
  const order = new URL(page.url()).hash.split('?')[1]!

  await page.goBack()
  await front.getByRole('button', { name: 'Order Again' }).waitFor()
  const [withArrow, withoutArrow] = await front.locator('h2 button').first().evaluate(heightsOfName)
  expect(withArrow).toEqual(withoutArrow)
  await press('Order Again')
  await front.getByText('Mapo tofu').first().waitFor()
  await press('Check out')
  await front.getByRole('button', { name: 'Submit' }).waitFor()

  await open(`pages/order/comment?${order}`)
  await front.getByLabel('Add Photo').setInputFiles([await photo(4000, 3000), await photo(800, 600)])
  await front.getByRole('radiogroup', { name: 'Overall' }).locator('label').last().click()
  await press('Done')
  await told('Submitted')
  await front.getByRole('button', { name: 'Submit' }).waitFor()
  await open('pages/restaurant/index?id=101')
  await front.getByRole('tab', { name: /^Reviews/ }).click()
  const photos = await Promise.all(
    [1, 2].map((number) =>
      front
        .getByRole('img', { name: `Photo ${number}` })
        .first()
        .evaluate(async (picture: HTMLImageElement) => {
          const file = await (await fetch(picture.src)).blob()
          const { height, width } = await createImageBitmap(file)
          return { width, height, hasExif: (await file.text()).includes('Exif') }
        }),
    ),
  )
  expect(photos).toEqual([
    { width: 1200, height: 1600, hasExif: false },
    { width: 600, height: 800, hasExif: false },
  ])

  // The page decides by the phone's clock whether it is too late for a request.
  await page.clock.setFixedTime(atLunch)
  await open(`child/pages/afterSale/index?orderId=${new URLSearchParams(order).get('orderTransactionId')}`)
  await fill(/^Your email address/, 'mei@example.com')
  await press(/^Your choice/)
  await press('Money back for the dishes')
  await front.getByLabel('Mapo tofu').check()
  await fill(/^What happened/, 'It was cold')
  await front.getByLabel('Add Photo').setInputFiles(await photo(800, 600))
  await front.locator('.done').waitFor()
  await press('Submit request')
  await told('We have your request')
})
