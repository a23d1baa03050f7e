/*
 * Checks the campaign lists, partly through the running app and partly by calling the functions of
 * a campaign directly. The app tests cover loading further pages, opening a dish and the labels on
 * cards; the direct ones pin down prices and delivery labels with small made-up shops.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { restaurants } from '#demo/world/catalogue/known'
import { allTexts } from '@/locale'
import { endOfList } from '../../../tests/endOfList'
import { startApp } from '../../../tests/startApp'
import { newYearDinnerPage } from '../routes'
import { campaignOn, deliveryLabels } from './campaigns'

const showEnd = endOfList()

it('more restaurants that failed to load are asked for again, and the earlier ones stay', async () => {
  const { demo, press, screen } = await startApp({ at: 'child/pages/qingming/index' })
  const path = 'activity/restaurant/list'
  // The page numbers that were asked for so far, as text, since they are read from the query.
  const pages = () => demo.calls.filter((call) => call.path.endsWith(path)).map(({ query }) => query.pageNum)
  await screen.findAllByText('$12 off $60')
  demo.faults.set(path, { kind: 'fail', times: 1 })
  await vi.waitFor(showEnd)
  await press('Refresh')
  // Page 2 is asked for twice: the failed try must neither skip to page 3 nor start over from page
  // 1.
  await vi.waitFor(() => expect(pages()).toEqual(['1', '2', '2']))
})

it('a dish of the reunion dinners opens the New Year menu of its restaurant', async () => {
  // The demo's clock is set to shortly before the New Year.
  const app = await startApp({ demo: createDemo({ now: '2025-01-20T12:30+08:00' }) })
  await app.signIn('91234567')
  void app.openAddress('activity2/pages/activity/activity')
  await app.press(/^Reunion dinner/)
  await vi.waitFor(() => {
    expect(location.hash).toContain(`pages/restaurant/index?id=${restaurants.newYearMenu}`)
    expect(location.hash).toContain('isNewYear=Y')
  })
})

it.each([
  ['marketing/pages/main/index', 'Free delivery'],
  ['child/pages/qingming/index', '$12 off $60'],
])('restaurants on %s are labelled with offers such as "%s"', async (at, label) => {
  const { screen } = await startApp({ at })
  await screen.findAllByText(label)
})

// With both prices, 109 wins over 100; goods without a price with tax fall back to their own 20.
it('dishes for the New Year cost what they do with tax', () => {
  const { priceOf } = campaignOn(newYearDinnerPage.path)
  expect(priceOf({ dishPrice: 100, dishPriceWithTax: 109 })).toBe(109)
  expect(priceOf({ goodsPrice: 20 })).toBe(20)
})

it('labels of the delivery campaign name the amount from which delivery is cheap', async () => {
  // No app is started here, so the texts are loaded first for `t` to find them.
  await allTexts()
  const tier = {
    name: '免配送费',
    nameEn: 'Free delivery',
    nameCustomer: '免配送费',
    nameCustomerEn: 'Free delivery',
    minTargetCustomer: 30,
  }
  // The first promotion has another tag and must be ignored although its tier is the same, and the
  // second has no tiers at all. The islandwide one comes last here but first among the labels.
  const shop = {
    imgBrand: '',
    promotions: [
      { promotion: 'reachAmountDeduct', content: [tier] },
      { promotion: 'reachAmountDeductDeliveryFee' },
      { promotion: 'reachAmountDeductDeliveryFee', content: [tier] },
      { promotion: 'sixYuanWholeIsland', content: [tier] },
    ],
  }
  expect(deliveryLabels(shop, 'S$')).toEqual(['S$6 Islandwide delivery with min. spending of S$30', 'Free delivery'])
})
