/*
 * Runs the app against a demo server and checks both hubs as a user meets them: the sections of a
 * country, failures and retries, tabs, the buttons that open more, and the rules. Faults are set
 * on the demo by a part of the service's path, either for a number of calls or until they are
 * cleared. `openHub` starts the app and adds helpers for the tabs and for the page that a tap
 * leads to.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { pause } from '@/kit/timing'
import { returnToApp } from '../../../tests/returnToApp'
import { phoneAt, startApp } from '../../../tests/startApp'

const current = 'child/pages/greatSales/index'
const older = 'child/pages/doubleEleven/index'

async function openHub(at = current, demo = createDemo()) {
  const app = await startApp({ at, demo })
  const tabs = async () => (await app.screen.findAllByRole('tab')).map(({ textContent }) => textContent?.trim())
  // Polls the hash, as a page opens some time after the tap.
  const leadsTo = (page: string) => vi.waitFor(() => expect(location.hash).toContain(page))
  return { ...app, tabs, leadsTo }
}

it.each([
  ['Singapore', [1.2821, 103.8441], ['Flash Sales', '1st Time Deals', 'Super Discount', 'Vouchers']],
  ['Malaysia', [3.1466, 101.711], ['Flash Sales', 'Super Discount', 'Storewide Discount']],
] as const)('the hub in %s has its own sections', async (_, [latitude, longitude], sections) => {
  // The phone gets its position before the app starts, because the hub picks its sections by
  // country while it loads.
  phoneAt(latitude, longitude)
  const { tabs } = await openHub()
  expect(await tabs()).toEqual(sections)
})

it('a section without content is left out, and one that fails can be tried again', async () => {
  const demo = createDemo()
  // Emptied in place, so that the catalogue itself loses its vouchers. The section then loads well
  // but has nothing in it, unlike the flash sales below, which fail and keep their tab.
  for (const { vouchers } of demo.world.catalogue.all) vouchers.length = 0
  demo.faults.set('list/seckill/activity', { kind: 'fail', times: 1 })
  const { press, screen, tabs } = await openHub(current, demo)
  expect(await tabs()).toEqual(['Flash Sales', '1st Time Deals', 'Super Discount'])
  await press('Refresh')
  await screen.findByText(/^Duck rice/)

  // The same failure on a return to the app must not replace content that was loaded before.
  demo.faults.set('list/seckill/activity', { kind: 'fail', times: 1 })
  returnToApp()
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))
  // The fault is used up when the request is made, so the page gets a moment to react to the
  // failed reply before the offers are looked for.
  await pause(50)
  screen.getByText(/^Duck rice/)
})

it('a hub that failed to load can be tried again', async () => {
  const demo = createDemo()
  // Three paths are enough for four sections, since both restaurant sections in Singapore ask the
  // same service.
  const services = ['list/seckill/activity', 'list/activity/restaurant', 'have/vouchers/list']
  for (const path of services) demo.faults.set(path, { kind: 'drop' })
  const { press, screen, tabs } = await openHub(current, demo)
  await screen.findByText('Loading failed')
  demo.faults.clear()
  await press('Refresh')
  expect(await tabs()).toHaveLength(4)
})

it('the hub shows one section at a time', async () => {
  const { leadsTo, press, screen, user } = await openHub()
  await screen.findByText(/^Duck rice/)
  await user.click(screen.getByRole('tab', { name: 'Vouchers' }))
  await screen.findByText('$100 seafood voucher')
  expect(screen.queryByText(/^Duck rice/)).toBeNull()
  await user.click(screen.getByRole('tab', { name: 'Flash Sales' }))
  await press(/^Duck rice/)
  await leadsTo('greatSales/detail?id=')
})

// The index counts buttons with the same text down the page: first order deals are 0, the super
// discount is 1 and vouchers are 2.
it.each([
  ['More flash sales', 0, 'activity2/pages/seckill/seckill'],
  ['More Restaurants', 0, 'pages/restaurant/all?activityIndex=0'],
  ['More Restaurants', 1, 'pages/restaurant/all?activityIndex=1'],
  ['More Restaurants', 2, 'child/pages/voucher/index'],
])('the older hub has all sections, and "%s" %d opens %s', async (name, index, page) => {
  const { leadsTo, screen, user } = await openHub(older)
  await screen.findByText('$100 seafood voucher')
  await screen.findByRole('timer')
  await user.click((await screen.findAllByRole('button', { name }))[index]!)
  await leadsTo(page)
})

it.each([
  [current, 'Rules', 5],
  [older, 'T&Cs', 3],
])('%s has its own rules, which only their button closes', async (page, name, count) => {
  const { press, screen, user } = await openHub(page)
  await press(name)
  const dialog = await screen.findByRole('dialog')
  expect(dialog.querySelectorAll('li')).toHaveLength(count)
  // A click on the dialog itself, outside its button, must leave it both in the page and open.
  await user.click(dialog)
  expect(dialog.isConnected && dialog.hasAttribute('open')).toBe(true)
  await press('Got It')
  await vi.waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
})
