/*
 * Checks the home page's sections in the running app: which ones appear and in what order, what
 * they show when services fail, and where their cards and More buttons lead. `demoWithSections`
 * fixes the codes that the services name and the time of day, and `start` opens the home page with
 * helpers that work within one section. The last test skips the app and calls the section
 * definitions directly.
 */
import { within } from '@testing-library/dom'
import { expect, it, vi } from 'vitest'
import { createDemo, type Demo } from '#demo/createDemo'
import { restaurants } from '#demo/world/catalogue/known'
import { home, phoneAt, startApp } from '../../../tests/startApp'
import type { SectionCode } from '../services'
import { sections as all } from './sections'

const sectionList = 'homeSection/getList'
/**
 * The hash is decoded before it is compared, so the expected addresses can be written with plain
 * characters, such as the link to the register page.
 */
const leadsTo = (address: string) => vi.waitFor(() => expect(decodeURIComponent(location.hash)).toBe(`#/${address}`))

const noon = '2026-05-06T12:00:00+08:00'

/** Services whose city has these sections. */
function demoWithSections(codes: string[], now = noon): Demo {
  const demo = createDemo({ now })
  const { fetch } = demo
  demo.fetch = async (input, init) => {
    // The demo is asked first even for the section list, so the rest of its reply is kept and just
    // `data` is replaced.
    const usual = await fetch(input, init)
    if (!String(input).endsWith(sectionList)) return usual
    return Response.json({ ...(await usual.json()), data: codes.map((code) => ({ code })) })
  }
  return demo
}

async function start(demo: Demo) {
  const app = await startApp({ at: home, demo })
  const { screen, user } = app
  const section = (name: string) => screen.findByRole('region', { name })
  return {
    ...app,
    section,
    // Waits for the section and then for its buttons. Several can match the name, and the first is
    // pressed; if none turns up the search itself fails, so `[0]` exists.
    pressIn: async (name: string, button: string | RegExp) =>
      user.click((await within(await section(name)).findAllByRole('button', { name: button }))[0]!),
    /** The titles of all sections, from top to bottom. */
    sections: () =>
      screen
        .queryAllByRole('heading', { level: 2 })
        .map((title) => title.textContent.trim() || title.querySelector('img')?.alt),
  }
}

const nearby = 'Nearby Restaurants'
const free = 'Delivery From $0'

// Seven codes give four titles. The repeated code counts once, "HotGames" is unknown, and
// "toString" is a name that plain objects inherit, so a careless lookup in the record of sections
// would find it.
it("shows each known section once, in the services' order", async () => {
  const { sections } = await start(
    demoWithSections([
      'TakeOutCategory',
      'toString',
      'HotDishes',
      'MustEatRanking',
      'HotGames',
      'NearbyMerchants',
      'TakeOutCategory',
    ]),
  )
  const titles = ['Takeaway Selection', 'Popular Dishes', 'SG MUST TRY', nearby]
  await vi.waitFor(() => expect(sections()).toEqual(titles))
})

it('says that no restaurant delivers here yet, and lets owners register', async () => {
  // The phone's place is set before the app starts, so that the first city it looks up is already
  // the one without restaurants.
  phoneAt(11.5564, 104.9282)
  const { press, screen, sections } = await start(createDemo())
  await screen.findByText(/Chinese food platform/)
  expect(sections()).toEqual([])
  await press(/^Contact Us/)
  await leadsTo(`pages/index/banner?link=${location.origin}/register`)
})

it('can load again if the sections failed to load', async () => {
  const demo = createDemo()
  demo.faults.set(sectionList, { kind: 'drop' })
  const { press, screen, section } = await start(demo)
  await screen.findByText('Loading failed')
  demo.faults.clear()
  await press('Refresh')
  await section(nearby)
})

it('shows the stored lists if the services are unreachable, but not those that are refused', async () => {
  const demo = demoWithSections(['NearbyMerchants', 'Min0YuanShipping'])
  // The first run puts the sections and both restaurant lists into storage, where the second run
  // can find them.
  const first = await start(demo)
  await within(await first.section(nearby)).findByText(/^Lantern Lane/)
  await first.section(free)

  // Two requests are dropped and one is refused. The sections and the nearby restaurants must come
  // back from storage, while free delivery must disappear although it was stored as well.
  demo.faults.set(sectionList, { kind: 'drop' })
  demo.faults.set('restaurant/hot', { kind: 'drop' })
  demo.faults.set('activity/restaurant/list/v3', { kind: 'refuse' })
  const second = await start(demo)
  await vi.waitFor(() => expect(second.sections()).toEqual([nearby]))
  await within(await second.section(nearby)).findByText(/^Lantern Lane/)
})

it.each<[SectionCode, string, string, string]>([
  ['NearbyMerchants', nearby, 'pages/restaurant/all?near=1', 'Index Nearby Restaurants more'],
  ['PeriodMerchants', 'Lunch', 'pages/restaurant/all?filter=LUNCH&restaurantLabel=Y', 'Index Daily more'],
  ['Min0YuanShipping', free, 'marketing/pages/main/index', 'Index Delivery From $0 more'],
  ['MustEatRanking', 'SG MUST TRY', 'child/pages/toprestaurant/top', 'Index Hidden Gem Restaurants more'],
])('opens more from %s', async (code, title, address, event) => {
  // The strip of cuisines is always included because More of `PeriodMerchants` looks up its label
  // in the stored cuisines.
  const demo = demoWithSections(['TakeOutCategory', code])
  const { pressIn } = await start(demo)
  const cuisines = await vi.waitFor(() => {
    // Takes the names in their stored order. The pattern needs the closing quote right after
    // `name`, so the values of `nameEn` don't match.
    const names = localStorage.getItem('data-cuisine-qor-SG_Singapore')?.match(/(?<="name":").+?(?=")/g)
    expect(names).toContain('午餐')
    return names!
  })
  await pressIn(title, 'More')
  // The index is worked out from the stored list: if 午餐 is the third name, the address must say
  // `filter=2`. The other addresses don't contain "LUNCH" and stay as they are.
  await leadsTo(address.replace('LUNCH', String(cuisines.indexOf('午餐'))))
  await vi.waitFor(() => expect(demo.world.reports.events).toContainEqual(expect.objectContaining({ event })))
})

it('opens restaurants, goods and cuisines, and reports it', async () => {
  const demo = demoWithSections(['NearbyMerchants', 'SuperHighPopularity', 'TakeOutCategory'])
  const { back, pressIn } = await start(demo)
  await pressIn(nearby, /^Lantern Lane/)
  await leadsTo(`pages/restaurant/index?id=${restaurants.lanternLane}`)
  await vi.waitFor(() =>
    expect(demo.world.reports.behaviour).toContainEqual(
      expect.objectContaining({
        source: 'restaurantList',
        action: 'click',
        restaurantId: String(restaurants.lanternLane),
      }),
    ),
  )

  await back()
  await pressIn('Hot Selling', /^Top 1/)
  await vi.waitFor(() => expect(location.hash).toMatch(/shop\/shop\?id=\d+&name=.+&formPage=index&goodId=\d+$/))

  await back()
  await pressIn('Takeaway Selection', 'Lunch')
  await vi.waitFor(() => expect(location.hash).toMatch(/all\?filter=\d+&restaurantLabel=Y$/))
})

// `replace` changes the first "12" only, which is the hour, so the second case runs at 23:00. The
// time-of-day title is a picture, and `sections` reads its alternative text.
it.each([
  [noon, ['Hot Selling', '午餐']],
  [noon.replace('12', '23'), ['宵夜']],
])('at %s shows the sections for that time', async (now, shown) => {
  const { sections } = await start(demoWithSections(['SuperHighPopularity', 'PeriodMerchants'], now))
  await vi.waitFor(() => expect(sections()).toEqual(shown))
})

// The same restaurant has two promotions. The time-of-day section shows both, the nearby one just
// the first, and the new restaurants show one only if the restaurant has a list of labels.
it.each<[SectionCode & keyof typeof all, string[] | undefined, string[]]>([
  ['PeriodMerchants', undefined, ['$5 off', '10% off']],
  ['NearbyMerchants', undefined, ['$5 off']],
  ['NewShopOnline', undefined, []],
  ['NewShopOnline', ['Pick-up'], ['$5 off']],
])('%s with the labels %j shows the promotions %j', (code, showLabelList, promotions) => {
  const restaurant = { restaurantId: 1, showLabelList, promotion: { desc: '$5 off,10% off' } }
  // `toMatchObject` compares the promotions alone and ignores the other props, such as the click
  // handler.
  expect(all[code].propsOf!(restaurant, 0)).toMatchObject({ promotions })
})
