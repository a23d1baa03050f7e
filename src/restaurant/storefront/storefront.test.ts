/*
 * Runs the whole app against a demo world and checks the storefront by what a user sees, by the
 * address, by the stored cart and by the requests that were sent. Tests steer the answers through
 * faults and changes to the catalogue, which have to be in place before the app starts if they
 * concern the first load. Many of them wait for one element that shows the page is ready, and only
 * then check that something else is absent, as such a check would pass on an empty page too.
 */
import { describe, expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { dishes, people, restaurants } from '#demo/world/catalogue/known'
import type { CartItem } from '@/app/carts'
import { pause } from '@/kit/timing'
import { asTexts } from '../../../tests/asTexts'
import { changeAnswer } from '../../../tests/changeAnswer'
import { returnToApp } from '../../../tests/returnToApp'
import { phoneAt, startApp } from '../../../tests/startApp'

/**
 * `more` has to begin with "&", as it follows the id: `at(101, '&combineId=7')` ends in
 * "?id=101&combineId=7".
 */
const at = (id: number, more = '') => `pages/restaurant/index?id=${id}${more}`

/** Opens the link of a restaurant on a phone that can't be located. */
async function openLink(address: string, demo = createDemo()) {
  // Has to be set before the start, since the page looks for the user's place as soon as it opens.
  demo.faults.set('user/location/locate', { kind: 'refuse' })
  const app = await startApp({ at: address, demo })
  const bar = () => app.button(/^Shopping Cart/)
  return { ...app, bar }
}

it('begins with what the list said of the restaurant while its record is on the way', async () => {
  const demo = createDemo()
  // The request stays open for good, so the name in the title can't come from the record.
  demo.faults.set('restaurant/vip/info/v2', { kind: 'never' })
  const { press } = await startApp({ at: 'pages/restaurant/all', demo })
  await press(/^Cloud Hill Kitchen/)
  await vi.waitFor(() => expect(document.title).toMatch(/^Cloud Hill Kitchen/))
})

it.each([
  ['restaurant', 'pages/restaurant/index'],
  ['shop', 'child/pages/shop/shop'],
])('says once that a %s is gone', async (what, page) => {
  const { button, screen } = await startApp({ at: `${page}?id=999999` })
  // `getAllByText` doesn't wait, so the button has to be there first. The count of one then also
  // fails if the message is shown a second time, for example as a toast.
  await button('Go to home page')
  expect(screen.getAllByText(`This ${what} is no longer here`)).toHaveLength(1)
})

it('Vietnamese readers get names without their Chinese half, which their orders have all the same', async () => {
  const { demo, press, screen } = await startApp({ at: at(restaurants.cloudHill), locale: 'vn' })
  await screen.findByRole('heading', { name: 'Cloud Hill Kitchen' })
  expect(document.title).toBe('Cloud Hill Kitchen')
  await screen.findAllByRole('heading', { name: 'Mapo tofu' })
  await press(/^Thêm.*Sweet water noodles$/)
  const { sentLines, useCart } = await import('@/app/carts')
  const { checkStock } = await import('@/checkout/order/services')
  await checkStock({ goodsList: sentLines(useCart('r101').lines.value) })
  // The line in the cart keeps both halves of the names, although the page showed only the first.
  // Otherwise the restaurant would get an order without the Chinese names.
  expect(demo.calls.find(({ path }) => path.endsWith('dishStock'))!.body).toMatchObject({
    goodsList: [{ dishName: 'Sweet water noodles 甜水面', restaurantName: 'Cloud Hill Kitchen 云山小馆' }],
  })
})

it("a user who opens a link orders in the restaurant's city", async () => {
  const { press } = await openLink(at(restaurants.cloudHill))
  await press(/^One more/)
  // The phone wasn't located, so the city in this key comes from the restaurant's record.
  await vi.waitFor(() => expect(localStorage.getItem('TempShopCart-qor-SG_Singapore')).toContain('dishId'))
})

describe('the distance of a restaurant in Kuala Lumpur, opened by a link', () => {
  const start = () => startApp({ at: at(restaurants.inKualaLumpur) })

  it('is measured from the phone', async () => {
    phoneAt(3.1466, 101.711)
    const { demo, button, screen } = await start()
    await button(/^Shopping Cart/)
    screen.getByText('4.7 km')
    // One request means that the page waited for the position before it asked. Asking at once
    // would take a second request to correct the distance.
    expect(demo.calls.filter(({ path }) => path.endsWith('vip/info/v2'))).toHaveLength(1)
  })

  it('changes when the phone has moved', async () => {
    // The app starts with a stored position in Singapore, while the phone reports one in Kuala
    // Lumpur. The page may load with the old position first and has to load again when the new one
    // arrives.
    localStorage.setItem(
      'init-address',
      JSON.stringify({
        latitude: 1.2821,
        longitude: 103.8441,
        city: 'Singapore',
        countryCode: 'SG',
        address: '18 Sago Street',
      }),
    )
    phoneAt(3.1466, 101.711)
    const { button, screen } = await start()
    await screen.findByText('4.7 km')
    await button(/^Shopping Cart/)
  })

  it("isn't shown without the position of the phone", async () => {
    const { button, screen } = await start()
    // The cart button shows that the restaurant has loaded, so a missing distance was left out and
    // isn't merely late.
    await button(/^Shopping Cart/)
    expect(screen.queryByText(/\d km/)).toBeNull()
  })
})

it('a storefront that failed to load can be tried again', async () => {
  const demo = createDemo()
  // Without `times` the faults last until they are cleared, so both the record and the menu keep
  // failing up to the press on "Refresh".
  for (const path of ['restaurant/vip/info/v2', 'order/restaurant/dishs']) demo.faults.set(path, { kind: 'drop' })
  const { bar, press, screen } = await openLink(at(restaurants.cloudHill), demo)
  await screen.findByText('Loading failed')
  demo.faults.clear()
  await press('Refresh')
  await bar()
  await screen.findByText('Noodles (4)')
})

it('a storefront that was left open shows what holds when the user returns', async () => {
  const now = '2025-03-05T10:40+08:00'
  // The app's clock and the demo's have to agree, or the two would judge the opening hours by
  // different times. 10:40 is before the restaurant opens at 11:00.
  vi.setSystemTime(now)
  const demo = createDemo({ now })
  const { menu, record } = demo.world.catalogue.byId(restaurants.cloudHill)!
  const { screen } = await openLink(at(restaurants.cloudHill), demo)
  await screen.findByText('Deliver after 11:00')
  await screen.findByText('Noodles (4)')

  // Changes the demo's catalogue behind the open page: the second category goes from four dishes
  // to three. The page can't know before it loads again on return.
  menu[1]!.dishList.pop()
  vi.setSystemTime('2025-03-05T12:10+08:00')
  returnToApp()
  await screen.findByText('Noodles (3)')
  expect(screen.queryByText(/^Deliver after/)).toBeNull()

  // It is 12:10 and within the hours, so "Closed" can only come from this field, which counts
  // before any hours.
  record.inBusiness = 'N'
  returnToApp()
  await screen.findByText('Closed')
})

it('a restaurant is closed outside its hours, also if the services write those as texts', async () => {
  const demo = createDemo()
  changeAnswer(demo, 'vip/info/v2', asTexts)
  const { screen } = await openLink(at(restaurants.littleHarbour), demo)
  await screen.findByText('Takes pre-orders')
})

// The services do answer here, only without a restaurant. Trying again wouldn't help, so the page
// offers the way home in place of "Refresh".
it("a restaurant that is no longer here isn't a failure", async () => {
  const { press, screen } = await openLink(at(99_999))
  await screen.findByText('This restaurant is no longer here')
  expect(screen.queryByText('Loading failed')).toBeNull()
  await press('Go to home page')
})

it('a dish opens wherever it is tapped, and its buttons only order', async () => {
  const { press, screen, user } = await openLink(at(restaurants.cloudHill))
  await press(/^One more: Sweet water/)
  expect(screen.queryByRole('dialog')).toBeNull()
  // The dish can stand in several places, such as the highlights and the menu. The list is taken
  // once, and each box is closed before the next tap so that it doesn't cover the page.
  for (const words of screen.getAllByText(/^Mapo tofu/)) {
    await user.click(words)
    await press('Close')
  }
})

it('a restaurant without reviews has no score', async () => {
  const { screen, user } = await openLink(at(restaurants.noReviews))
  await user.click(await screen.findByRole('tab', { name: 'Reviews' }))
  await screen.findByText('No comment')
  expect(screen.queryByText('Rating')).toBeNull()
})

it('a dish that was chosen on another page is in the cart', async () => {
  // Starts away from the storefront, as the line is handed over when the page is opened from
  // within the app and isn't part of the address.
  const { bar, open } = await openLink('')
  const { storefrontPage } = await import('../routes')
  const line = {
    dishId: 7,
    dishName: 'Noodles',
    dishPrice: 6,
    dishCount: 1,
    dishExtra: '',
    restaurantId: restaurants.cloudHill,
  } as CartItem
  void open(storefrontPage, { id: restaurants.cloudHill }, { line })
  await vi.waitFor(async () => expect((await bar()).textContent).toContain('S$6'))
})

// The stored line has two at 12.80, which would be 25.60. The bar has to show 27.60, that is two
// at today's 13.80. Two is also the limit, so one more is refused although the cart was filled
// earlier.
it("a stored cart follows today's prices and limits", async () => {
  const line = {
    dishId: dishes.limitedToTwo,
    dishName: 'Beef in chilli oil',
    dishPrice: 12.8,
    dishCount: 2,
    dishExtra: '',
    specId: null,
    restaurantId: restaurants.cloudHill,
    dishSpecs: [],
    dishItems: [],
    havePriceDishItems: [],
    noPriceDishItems: [],
  }
  localStorage.setItem('TempShopCart-qor-SG_Singapore', JSON.stringify({ r101: { shopcartData: [line] } }))
  const { press, screen } = await openLink(at(restaurants.cloudHill))
  await screen.findByText('Noodles (4)')
  await press(/^Shopping Cart.*S\$27\.60/)
  await press(/^One more: Beef in chilli oil/)
  await screen.findByText('At most 2')
})

it('a stored cart is written again only after a change', async () => {
  const demo = createDemo()
  const { press } = await openLink(at(restaurants.cloudHill), demo)
  await press(/^One more: Sweet water/)

  // Watches only from here on, as the first visit had to write the cart. The second start finds
  // that cart in the same storage.
  const setItem = vi.spyOn(localStorage, 'setItem')
  const cartWrites = () => setItem.mock.calls.filter(([key]) => key.startsWith('TempShopCart'))
  const again = await openLink(at(restaurants.cloudHill), demo)
  await again.button(/^Shopping Cart \(1\)/)
  // The menu is what could lead to corrections of the stored lines, so the writes are counted
  // after it has appeared. A cart that already fits must not be written again.
  await again.screen.findByText('Noodles (4)')
  expect(cartWrites()).toEqual([])
  await again.press(/^One more: Sweet water/)
  expect(cartWrites()).toHaveLength(1)
})

it.each([
  ['closed', restaurants.closed, ['Closed', 'Restaurant has been closed, unable to place an order temporarily']],
  ['too far away', restaurants.outOfRange, ['Out of delivery range', 'Out of delivery range']],
])('a restaurant that takes no orders says why: %s', async (_, id, [notice, answer]) => {
  const { press, screen } = await openLink(at(id))
  await screen.findByText(notice!)
  expect(screen.queryByText(/^\(Order|^Deliver after/)).toBeNull()
  await press(/^One more/)
  // Compares the whole list in its order: the notice on the page, then the answer to the press. A
  // repeated message would fail too.
  await vi.waitFor(() =>
    expect(screen.getAllByText(/Closed|closed|Out of/).map((one) => one.textContent?.trim())).toEqual([notice, answer]),
  )
  // The refused press must not leave a cart behind either.
  expect(JSON.stringify({ ...localStorage })).not.toContain('shopcartData')
})

it.each([false, true])('the group button opens the group of the user, if any: %j', async (isShare) => {
  const { demo, press, signIn } = await openLink(at(restaurants.cloudHill))
  await signIn('91234567')
  const { catalogue, groups } = demo.world
  const { orderTransactionId } = groups.start(people.arjun, { restaurants: [catalogue.byId(restaurants.cloudHill)!] })
  // Someone else started the group, so without this step the signed-in user belongs to none and
  // the address has to say `isShare=false`.
  if (isShare) groups.join(people.linMei, orderTransactionId)
  await press('Order together')
  await vi.waitFor(() => expect(location.hash).toContain(`groupbuy/guide?restaurantId=101&isShare=${isShare}`))
})

it('a group button that is pressed again, as nothing happens yet, opens one page', async () => {
  const { back, demo, press, signIn } = await openLink(at(restaurants.cloudHill))
  await signIn('91234567')
  // Both answers are held back for 300 ms, so the second press comes while the first is still
  // waiting.
  demo.faults.set('is/in/group/order', { kind: 'delay', milliseconds: 300, times: 2 })
  for (const _ of ['first', 'second']) await press('Order together')
  await vi.waitFor(() => expect(location.hash).toContain('groupbuy'))
  // Gives the second answer time to open a page of its own. If it did, one step back would end on
  // that page and not on the restaurant.
  await pause(300)
  await back()
  expect(location.hash).toContain('pages/restaurant/index')
})

it('nobody starts a group where nothing can be ordered, but a member finds the way back to theirs', async () => {
  const { demo, press, screen, signIn } = await openLink(at(restaurants.closed))
  await signIn('91234567')
  await press('Order together')
  await screen.findByText(/^Restaurant has been closed/)
  expect(location.hash).not.toContain('groupbuy')
  // The group is at another restaurant that is open. The same button on the closed one now has to
  // lead to it, so membership counts before the state of this restaurant.
  demo.world.groups.start(people.linMei, { restaurants: [demo.world.catalogue.byId(restaurants.cloudHill)!] })
  await press('Order together')
  await vi.waitFor(() => expect(location.hash).toContain('groupbuy'))
})

it('the menu scrolls to the dish in the link', async () => {
  const shown: (string | undefined)[] = []
  // A `function` and not an arrow, because `this` has to be the element that is scrolled to. Its
  // `data-dish` tells which dish that was.
  vi.spyOn(HTMLElement.prototype, 'scrollIntoView').mockImplementation(function show(this: HTMLElement) {
    shown.push(this.dataset.dish)
  })
  await openLink(at(restaurants.cloudHill, `&dishId=${dishes.combination}`))
  await vi.waitFor(() => expect(shown).toContain(String(dishes.combination)))
})

it('the user is reminded of mandatory dishes', async () => {
  const { press, screen } = await openLink(at(restaurants.twoMandatoryDishes))
  await press(/^One more: Pork belly/)
  // With the mandatory dishes still missing, the button of the cart bears this text, and pressing
  // it explains what to do.
  await press('Select required item')
  await screen.findByText('Please select the required items from the list')
})

// The checkout address names the cart: "newYearr115" is apart from the usual "r115", and
// `combineId=7` leads to "a7", which belongs to the area and not to one restaurant.
it.each([
  [
    'New Year dinners',
    restaurants.newYearMenu,
    '&isNewYear=Y',
    /^One more: Treasure pot/,
    'restaurant=newYearr115&isNewYear=Y',
  ],
  [
    'an area whose restaurants deliver together',
    restaurants.oldOven,
    '&combineId=7',
    /^One more: Soy sauce chicken/,
    'pages/shopcart/area?restaurant=a7',
  ],
])('there is a separate cart for %s', async (_, id, more, dish, checkout) => {
  const { press, signIn } = await openLink(at(id, more))
  await signIn('91234567')
  await press(dish)
  await press(/^(Check out|Self Pick Up)$/)
  await vi.waitFor(() => expect(location.hash).toContain(checkout))
})

it.each([
  ['on a page of its own', 'pages/restaurant/index', 'child/pages/shop/dish', 0],
  ['in the dish box', 'pages/restaurant/resIndex/index', 'pages/restaurant/resIndex/index', 1],
])('a dish of the deals programme opens %s from %s', async (_, path, shown, boxes) => {
  const demo = createDemo()
  // The first dish of the menu is turned into a deal before the app starts, so the first answer
  // already has it.
  const [dish] = demo.world.catalogue.byId(restaurants.cloudHill)!.menu[0]!.dishList
  Object.assign(dish!, { dishName: { en: 'Deal of the day', zh: '今日特惠' }, isKelmoGoods: 'Y' })
  const { press, screen } = await openLink(`${path}?id=${restaurants.cloudHill}`, demo)
  await press(/^Deal of the day/)
  // Address and boxes are checked together: a page of its own means a new address and no box, the
  // dish box means the same address and one box.
  await vi.waitFor(() => {
    expect(location.hash).toContain(shown)
    expect(screen.queryAllByRole('dialog')).toHaveLength(boxes)
  })
})
