/*
 * Runs the whole app against a demo back end and checks what a mall shop shows, what gets into its
 * cart and which address the app ends up at. A test first sets up the demo by changing its world,
 * its faults or its answers, then acts through the buttons on the page and waits for the texts
 * that follow. The demo's catalogue and the addresses share the same known ids. Where the page
 * alone can't prove the result, the test reads the cart, the storage or the list of calls that the
 * demo has received.
 */
import { describe, expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { pastPurchase } from '#demo/orders/made/buy'
import { fromFlashSale } from '#demo/orders/seed/wares'
import { goods, mallShops, people } from '#demo/world/catalogue/known'
import type { OrderDish } from '@/app/orders'
import { pause } from '@/kit/timing'
import { changeAnswer } from '../../../tests/changeAnswer'
import { returnToApp } from '../../../tests/returnToApp'
import { startApp } from '../../../tests/startApp'

/**
 * Each call without a demo makes a new one, so changes to its world don't reach another test. A
 * test that needs faults or other answers passes its own demo, prepared before the app starts.
 */
async function openShop(shopId: number, { demo = createDemo(), ...more } = {}) {
  const app = await startApp({ at: `child/pages/shop/shop?id=${shopId}`, demo, ...more })
  // Looks the button up anew at each call, so that a test reads the total as it is now.
  const cart = () => app.button(/^Shopping Cart/)
  return { ...app, cart }
}

/** From now on, everything on a page is in sight. */
function seeEverything() {
  // Stands in for the browser's observer, with just the calls and fields that the app needs here.
  // `useIsNear` reads only `target` and `isIntersecting`.
  class Observer {
    constructor(private report: (seen: object[]) => void) {}
    observe(target: Element) {
      const boundingClientRect = { top: 0 }
      // Reports after `observe` has returned, as a real observer does, which never calls back from
      // within `observe`.
      queueMicrotask(() => this.report([{ target, isIntersecting: true, boundingClientRect }]))
    }
    /**
     * Elements are never reported as leaving, so what has come near stays near.
     */
    unobserve() {}
    disconnect() {}
  }
  // Has to happen before a page opens, because `useIsNear` keeps the first observer that it makes
  // for a page.
  vi.stubGlobal('IntersectionObserver', Observer)
}

it('goods go into the cart until there is enough for an order', async () => {
  const { cart, press, screen, signIn } = await openShop(mallShops.chilliPost)
  await signIn('91234567')
  await press(/^One more: Hotpot base/)
  await screen.findByText('Added successfully')
  expect((await cart()).textContent).toContain('S$8.50')
  await screen.findByText('S$1.50 more to go')
  // One hotpot base is S$8.50 with S$1.50 to go, so orders begin at S$10. The second one goes past
  // that, and only then is the check-out pressed.
  await press(/^One more: Hotpot base/)
  await press('Check out')
  // The address names the cart by its key, an `s` before the shop's id. Other tests pass the same
  // key to `useCart`.
  await vi.waitFor(() =>
    expect(location.hash).toContain(`child/pages/shop/shopcart?restaurant=s${mallShops.chilliPost}`),
  )
})

it('the offers of a shop begin with what they are', async () => {
  const { screen } = await openShop(mallShops.chilliPost)
  const first = await screen.findByText('Discount')
  expect(first.nextElementSibling?.textContent).toBe('$5 off $40')
})

it('a shop names flash sales only while there is one', async () => {
  const demo = createDemo()
  // The flag says that a sale is on, but there is no activity with it. The flag alone must not
  // bring up the title.
  changeAnswer(demo, 'startSeckillFlag', () => ({ startFlag: 'Y', productList: { activity: null } }))
  const { screen } = await openShop(mallShops.chilliPost, { demo })
  await screen.findByText(/^Crunchy chilli oil/)
  // Comes after the goods have shown, as the title would be missing from an empty page, too.
  expect(screen.queryByText('Flash Sales')).toBeNull()
})

it('goods in several sizes open, so that the user can choose', async () => {
  const { press } = await openShop(mallShops.thirdDrawer)
  await press(/^One more: Bamboo steamer/)
  // `needsSpec` sends such goods to `show`, so the button that otherwise fills the cart opens
  // their page.
  await vi.waitFor(() => expect(location.hash).toContain(`child/pages/shop/detail?id=${goods.sizes}`))
})

it("a closed shop shows its goods, and says why they can't be ordered", async () => {
  const { press, screen } = await openShop(mallShops.closed)
  await screen.findByText('Closed')
  await press(/^One more/)
  await screen.findByText('Restaurant has been closed, unable to place an order temporarily')
  // The copy has both the keys and the values of the storage, so a cart would be noticed under
  // whatever key it was kept.
  expect(JSON.stringify({ ...localStorage })).not.toContain('shopcartData')
})

it('one order goes to one country, so other goods leave the cart only if the user agrees', async () => {
  seeEverything()
  const { cart, press } = await openShop(mallShops.teaLadder)
  await press(/^One more: White peony/)
  await press(/^One more: Flowers for mother/)
  await press('Return')
  // After "Return" the cart still has the tea alone, at S$24.80. The flowers were neither added
  // nor exchanged for it.
  expect((await cart()).textContent).toContain('S$24.80')
  await press(/^One more: Flowers for mother/)
  await press('Confirm')
  // This is the price of the flowers without the tea, which has left the cart.
  await vi.waitFor(async () => expect((await cart()).textContent).toContain('S$58'))
})

it('tickets by e-mail are ordered apart from goods, which would never arrive with them', async () => {
  seeEverything()
  const { cart, press, screen } = await openShop(mallShops.teaLadder)
  await press(/^One more: White peony/)
  await press(/^One more: Gift card/)
  await screen.findByText(/^Tickets by e-mail are ordered apart/)
  await press('Return')
  expect((await cart()).textContent).toContain('S$24.80')
  await press(/^One more: Gift card/)
  await press('Confirm')
  // The card alone is S$20. Together with the tea it would be S$44.80.
  await vi.waitFor(async () => expect((await cart()).textContent).toContain('S$20'))
})

it('goods for another country replace the same goods', async () => {
  const { open, press, screen } = await openShop(mallShops.chilliPost)
  await press(/^One more: Crunchy chilli oil/)
  const { goodsDetailPage } = await import('../routes')
  // These are the same goods as above, but the link asks for delivery to China, so the cart has to
  // tell the two apart by country.
  void open(goodsDetailPage, { id: goods.plain, deliveryArea: 'CN' })
  await press('Add to Cart')
  await press('Confirm')
  await screen.findByText('Added successfully')
  const { useCart } = await import('@/app/carts')
  // The list must have exactly one line, so the earlier one is gone. A count of 2 would mean that
  // both had been put together in spite of their countries.
  expect(useCart(`s${mallShops.chilliPost}`).lines.value).toMatchObject([{ dishCount: 1, deliveryArea: 'CN' }])
})

describe('a category', () => {
  it('is loaded when it comes near, and again after a failure', async () => {
    seeEverything()
    const demo = createDemo()
    // Only the first request for the goods of a category is lost. One section fails while the
    // others load, which shows that they don't depend on each other.
    demo.faults.set('goods/category/content', { kind: 'drop', times: 1 })
    const { press, screen } = await openShop(mallShops.chilliPost, { demo })
    await screen.findByText(/^Knife-cut noodles/)
    expect(screen.queryByText(/^First soy sauce/)).toBeNull()
    // A failed section isn't `done`, and `load` has forgotten its settled promise, so loading it
    // once more sends a new request.
    await press('Refresh')
    await screen.findByText(/^First soy sauce/)
  })

  it('says so if it has no goods', async () => {
    const demo = createDemo()
    // Empties the list in place before the app starts, so the demo already answers without goods
    // for this category.
    demo.world.catalogue.byId(mallShops.chilliPost)!.menu[2]!.dishList.length = 0
    const { screen, user } = await openShop(mallShops.chilliPost, { demo })
    // Choosing the tab loads the section. It ends up `done` without goods, which is the case that
    // gets a message and no jump.
    await user.click(await screen.findByRole('tab', { name: 'Noodles' }))
    await screen.findByText('This category is empty')
  })
})

it('the search finds goods of all categories', async () => {
  const { press, screen, type } = await openShop(mallShops.chilliPost)
  await press('Search')
  // Goods that are loaded are found at once by their names. Those of other categories come only
  // with the answer of the service, which is asked 300 ms after the last key.
  await type('Search', 'vinegar')
  await screen.findByText(/^Aged black vinegar/)
  await type('Search', 'submarine')
  // The state becomes `done` only when the answer belongs to the word in the field, so the answer
  // about vinegar can't settle this search.
  await screen.findByText('Nothing was found')
  await press('Cancel')
  await screen.findByRole('tab', { name: 'Noodles' })
})

it('an earlier order fills the cart, also with goods that the page has not loaded', async () => {
  const demo = createDemo()
  const { button, open, press, screen } = await startApp({ demo })
  const { mallShopPage } = await import('../routes')
  const { menu } = demo.world.catalogue.byId(mallShops.chilliPost)!
  // The first dish is on the shop's menu, the second isn't. Both have a count of 2 and an old
  // price of 1.
  const again = [menu[1]!.dishList[0]!, { dishId: 7, dishName: 'Pickled moon' }].map(
    ({ dishId, dishName }) =>
      ({ dishId, dishName, dishCount: 2, dishPrice: 1, dishThumbs: '', dishExtra: '' }) as OrderDish,
  )
  // The details of goods that the page lacks are asked for separately. Losing that request once
  // shows that the order survives a retry.
  demo.faults.set('shop/goods/detail', { kind: 'drop', times: 1 })
  void open(mallShopPage, { id: mallShops.chilliPost }, { again })
  await press('Refresh')
  await screen.findByText('Pickled moon')
  screen.getByText('Unavailable')
  // Is only looked for, not pressed, so the total below is that of the filled cart.
  await button('Clear')
  // Two of each at the old price would come to S$4 at most, so the total has to use the shop's
  // present prices.
  screen.getByText(/^S\$11\.60$/)
})

it('what was bought in a flash sale comes into the cart, once', async () => {
  const demo = createDemo()
  const { world } = demo
  const app = await startApp({ demo })
  await app.signIn('91234567')
  // The 3 at the end is the number bought, which the cart button shows further down.
  const item = fromFlashSale(world, mallShops.chilliPost, goods.plain, 9, 3)
  const { record } = pastPurchase(world, people.linMei, item, world.clock.now())
  const { mallShopPage } = await import('../routes')

  void app.open(mallShopPage, { id: mallShops.chilliPost })
  await app.screen.findByText('Flash sale items added in shopping cart.')
  await app.press('Close')
  await app.press(/^Shopping Cart \(3\)/)
  await app.screen.findByText(/^Not combinable with other offers/)
  await app.back()

  // Now the link names the order itself, which the cart has already taken in from the first visit.
  void app.open(mallShopPage, { id: mallShops.chilliPost, seckillOrderId: Number(record.orderTransactionId) })
  await app.screen.findByText(/^Not combinable with other offers/)
  // Still 3, where adding the same purchase again would make it 6.
  await app.button(/^Shopping Cart \(3\)/)

  // An earlier order to another country takes its place.
  const [noodles] = world.catalogue.byId(mallShops.chilliPost)!.menu[1]!.dishList
  noodles!.deliveryArea = ['China']
  const again = [{ dishId: noodles!.dishId, dishCount: 2, dishExtra: '' } as OrderDish]
  void app.open(mallShopPage, { id: mallShops.chilliPost }, { again })
  // It is 2 and not 5, so the goods of the flash sale have left.
  await app.button(/^Shopping Cart \(2\)/)

  // What the user takes out stays away.
  const { useCart } = await import('@/app/carts')
  const { clear, lines } = useCart(`s${mallShops.chilliPost}`)
  clear()
  // Forgets the earlier calls, so that the wait below can only be ended by a request made after
  // the return.
  demo.calls.length = 0
  returnToApp()
  await vi.waitFor(() => expect(demo.calls.find(({ path }) => path.endsWith('LatestSeckillProduct'))?.status).toBe(200))
  // That nothing happens can't be waited for. This leaves the app time to act on the answer before
  // the cart is checked.
  await pause(50)
  expect(lines.value).toEqual([])
})

it('what was used on another phone leaves the cart, while the shop is open and when it opens again', async () => {
  const demo = createDemo()
  const { world } = demo
  const { back, button, open, press, signIn } = await startApp({ demo })
  await signIn('91234567')
  const item = fromFlashSale(world, mallShops.chilliPost, goods.plain, 9, 3)
  // `flashDish` is the demo's own record of what was bought. Lowering its stock below plays the
  // part of the other phone.
  const { flashDish } = pastPurchase(world, people.linMei, item, world.clock.now())
  const { goodsDetailPage, mallShopPage } = await import('../routes')
  void open(mallShopPage, { id: mallShops.chilliPost })
  await press('Close')
  await button(/^Shopping Cart \(3\)/)

  void open(goodsDetailPage, { id: goods.plain })
  await button('Add to Cart')
  // Changes while another page lies above the shop. Going back must bring the cart from 3 down to
  // 1.
  flashDish!.goodsStock = 1
  await back()
  await button(/^Shopping Cart \(1\)/)
  await back()

  // Nothing is left now, and the shop is closed, so only opening it again can empty the cart.
  flashDish!.goodsStock = 0
  void open(mallShopPage, { id: mallShops.chilliPost })
  const { useCart } = await import('@/app/carts')
  await vi.waitFor(() => expect(useCart(`s${mallShops.chilliPost}`).lines.value).toEqual([]))
})

it("visitors who open a link order in the shop's country", async () => {
  const demo = createDemo()
  // The place of the visitor stays unknown, so the country has to come from the shop.
  demo.faults.set('user/location/locate', { kind: 'refuse' })
  const { press } = await openShop(mallShops.inJohorBahru, { demo })
  await press(/^One more/)
  // The key of the stored cart contains the country, here `MY` for a shop in Johor Bahru.
  await vi.waitFor(() => expect(Object.keys(localStorage).join()).toMatch(/TempShopCart-qor-MY/))
})

it('a link can open goods of the shop at once', async () => {
  const demo = createDemo()
  const at = `child/pages/shop/shop?id=${mallShops.chilliPost}&goodId=${goods.plain}&formPage=index&deliveryArea=CN`
  await startApp({ at, demo })
  // `goodId` of the link becomes the `id` of the goods page, and the country goes along with it.
  await vi.waitFor(() => expect(location.hash).toContain(`child/pages/shop/detail?id=${goods.plain}&deliveryArea=CN`))
})

it('the shop of a campaign shows one category at a time, with the cart of the shop', async () => {
  seeEverything()
  const demo = createDemo()
  const { press, screen, user, button } = await startApp({
    at: `activity2/pages/shops/index?id=${mallShops.chilliPost}`,
    demo,
  })
  await press(/^One more: Hotpot base/)
  await button(/^Shopping Cart \(1\)/)
  await user.click(await screen.findByRole('tab', { name: 'Noodles' }))
  await screen.findByText(/^Knife-cut noodles/)
  // Every element counts as near here, so the first category is missing because another was
  // chosen, not because it is out of sight.
  expect(screen.queryByText(/^Hotpot base/)).toBeNull()
  const { mallShopPage, open } = { ...(await import('../routes')), ...(await import('@/kit/pages')) }
  void open(mallShopPage, { id: mallShops.chilliPost })
  // The usual page of the same shop shows the same count, so both layouts share one cart.
  await button(/^Shopping Cart \(1\)/)
})

it('the shop of a campaign can load its categories again', async () => {
  const demo = createDemo()
  // Without the list there are no categories at all, unlike a failure within a single one.
  demo.faults.set('goods/category/list', { kind: 'drop', times: 1 })
  const { press, screen } = await startApp({ at: `activity2/pages/shops/index?id=${mallShops.moonWorkshop}`, demo })
  await press('Refresh')
  await screen.findByRole('tab', { name: 'Mooncakes' })
})

it('a shared shop opens from its link and from the code on its poster', async () => {
  const { demo, press } = await openShop(mallShops.chilliPost)
  await press('Share')
  await press('Copy link')
  const link = `http://localhost/customer/#/child/pages/shop/shop?id=${mallShops.chilliPost}`
  await vi.waitFor(async () =>
    expect(await navigator.clipboard.readText()).toBe(
      `Knock Knock, a unique taste has delivered to you from Chilli Post, click here to check it out! ${link}`,
    ),
  )
  await press('Generate poster')
  // The code on the poster is asked for with the same page path that the copied link contains.
  await vi.waitFor(() =>
    expect(demo.calls.find(({ path }) => path.endsWith('order/qrcode'))?.query).toMatchObject({
      type: 'rs',
      page: 'child/pages/shop/shop',
    }),
  )
})
