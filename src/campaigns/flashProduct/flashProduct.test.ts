import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { atLunch } from '#demo/world/catalogue/known'
import { asTexts } from '../../../tests/asTexts'
import { changeAnswer } from '../../../tests/changeAnswer'
import { returnToApp } from '../../../tests/returnToApp'
import { phoneAt, startApp } from '../../../tests/startApp'

/**
 * A link to something on sale from 11:00 until 14:59. The phone's clock is years ahead of the services', and these write the
 * numbers of the shop's sale as texts.
 */
async function start({ page = 'detail', claims = '', now = atLunch, left = 60, dish = 'Duck rice' } = {}) {
  const demo = createDemo()
  const { flashSales } = demo.world
  const { record } = flashSales.current('SG')!.offers.find(({ record }) => record.productNameEn!.startsWith(dish))!
  flashSales.rush = 0
  record.seckillStock = left
  changeAnswer(demo, 'startSeckillFlag', asTexts)
  demo.world.clock.set(now)
  const { activeId, id } = record
  const app = await startApp({ demo, at: `child/pages/greatSales/${page}?id=${id}&activeId=${activeId}${claims}` })
  return { ...app, offer: record }
}

it.each([
  ['before its sale', '2025-03-05T10:59+08:00', 60, /to go$/, 'Upcoming'],
  ['in its sale', atLunch, 60, / sold · /, 'Buy Now'],
  ['when it is sold out', atLunch, 0, 'Sold Out', 'Go to the shop'],
  ['after its sale', '2025-03-05T15:00+08:00', 60, 'Ended', 'Go to the shop'],
])('a shared link shows an offer as it is %s, whatever the link says', async (_, now, left, state, button) => {
  const opened = await start({ page: 'share', claims: '&secKillStatu=2&isSaledOut=N&isShare=Y', now, left })
  await opened.screen.findByText(state)
  await opened.button(button)
  expect(location.hash).toContain('greatSales/detail')
})

it.each([
  ['on sale while its slot is on', '2025-03-05T20:40+08:00', 'Buy Now'],
  ['over afterwards, whatever the link says', '2025-03-06T08:00+08:00', 'Go to the shop'],
])('an offer of a shop with a second sale is %s', async (_, now, button) => {
  const demo = createDemo({ now: '2025-03-05T20:40+08:00' })
  const { clock, flashSales } = demo.world
  const { activeId, id } = flashSales
    .current('SG')!
    .offers.find(({ record }) => record.productNameEn!.startsWith('Mapo'))!.record
  flashSales.surprise(-5)
  clock.set(now)
  const opened = await startApp({
    demo,
    at: `child/pages/greatSales/detail?id=${id}&activeId=${activeId}&secKillStatu=2`,
  })
  await opened.button(button)
})

it("an offer of tomorrow's sale is yet to come", async () => {
  const demo = createDemo()
  const { activeId, id } = demo.world.flashSales.of('SG').at(-1)!.offers[0]!.record
  const { button } = await startApp({ demo, at: `child/pages/greatSales/share?id=${id}&activeId=${activeId}` })
  await button('Upcoming')
})

it('an offer can be bought in the second in which its sale begins', async () => {
  const { press } = await start({ now: '2025-03-05T10:59:56+08:00' })
  await press('Buy Now')
  await vi.waitFor(() => expect(location.hash).toContain('settlement/pages/seckill/seckill'))
})

it('after the sale, a shared link leads on to the dish in its restaurant', async () => {
  const { offer, press } = await start({ page: 'share', now: '2025-03-05T15:00+08:00' })
  await press('Go to the shop')
  await vi.waitFor(() =>
    expect(location.hash).toBe(`#/pages/restaurant/index?id=${offer.shopId}&dishId=${offer.productId}`),
  )
})

it('what is shared is a link to the offer, with its name', async () => {
  const { offer, press, screen } = await start()
  await press('Share')
  await screen.findByText(/^Duck rice.* – all the food you love/)
  await press('Copy link')
  const link = new URL(await navigator.clipboard.readText())
  expect(link.hash).toBe(
    `#/child/pages/greatSales/share?activeId=${offer.activeId}&id=${offer.id}&secKillStatu=2&isShare=Y`,
  )
})

it('the page stays right while it is open', async () => {
  const { demo, screen } = await start()
  await screen.findByText(/60 left$/)
  demo.world.flashSales.leave(0)
  returnToApp()
  await screen.findByText('Sold Out')
})

it('what can only be used in a shop abroad says so, and has its price in the money of the shop', async () => {
  phoneAt(3.146, 101.711)
  const { press, screen } = await start({ dish: 'Half a chicken' })
  await screen.findByText(/^Use In Store/)
  await screen.findByText('S$17.80')
  await press('Buy Now')
  await vi.waitFor(() => expect(decodeURIComponent(location.hash)).toContain('"useType":"offline"'))
})
