import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { atLunch } from '#demo/world/catalogue/known'
import { changeAnswer } from '../../../tests/changeAnswer'
import { endOfList } from '../../../tests/endOfList'
import { phoneAt, startApp } from '../../../tests/startApp'

const tab = 'pages/index/shop'
const reachEnd = endOfList()

async function openMall({ at = tab, now = atLunch, demo = createDemo({ now }) } = {}) {
  phoneAt(1.2821, 103.8441)
  const app = await startApp({ at, demo })
  const { screen } = app
  const names = () =>
    screen
      .queryAllByRole('heading', { level: 2 })
      .filter((heading) => !heading.closest('[inert]'))
      .map(({ textContent }) => textContent?.trim())
  return {
    ...app,
    names,
    categories: () =>
      demo.calls.filter(({ path }) => path.endsWith('list/v3')).map(({ query }) => [query.categoryId, query.pageNo]),
  }
}

it('shows the whole mall first, stays in a category while the user looks into a shop, and begins again after another tab', async () => {
  const { back, categories, names, press, switchTab } = await openMall()
  await vi.waitFor(() => expect(names()[0]).toBe('Chilli Post 辣酱邮局'))
  await press('Flowers')
  await vi.waitFor(() => expect(names()).toEqual(['Peony Express 牡丹快递', 'Tea Ladder 茶梯']))
  await press('Peony Express 牡丹快递')
  await vi.waitFor(() => expect(location.hash).toContain('child/pages/shop/shop?id=100083'))
  await back()
  expect(names()).toEqual(['Peony Express 牡丹快递', 'Tea Ladder 茶梯'])
  const { homePage } = await import('@/home/routes')
  const { mallTabPage } = await import('../routes')
  await switchTab(homePage)
  await switchTab(mallTabPage)
  await vi.waitFor(() => expect(names()[0]).toBe('Chilli Post 辣酱邮局'))
  const asked = () => categories().flatMap(([category, page]) => (page === '1' ? category : []))
  await vi.waitFor(() => expect(asked()).toEqual(['', '6', '']))
})

it('shows a live room whose times make no sense, and all other cards', async () => {
  const demo = createDemo()
  const room = { roomId: 1, shopName: 'Night Shelf', roomStatus: 102, liveStartTime: 'tonight', liveEndTime: 'late' }
  changeAnswer<{ shopList: object[] }>(demo, 'list/v3', ({ shopList }) => ({ shopList: [room, ...shopList] }))
  const { names, screen } = await openMall({ demo })
  await vi.waitFor(() => expect(names().slice(0, 2)).toEqual(['Night Shelf', 'Chilli Post 辣酱邮局']))
  screen.getByText('Live On')
})

it("isn't called empty while nobody knows where the phone is", async () => {
  const demo = createDemo()
  demo.faults.set('user/location/locate', { kind: 'fail' })
  const { names, press } = await openMall({ demo })
  await press('Refresh')
  demo.faults.clear()
  await press('Refresh')
  await vi.waitFor(() => expect(names()[0]).toBe('Chilli Post 辣酱邮局'))
})

it('loads further pages until the mall ends', async () => {
  const { names, screen } = await openMall()
  await vi.waitFor(() => expect(names().length).toBeGreaterThan(5))
  await vi.waitFor(() => {
    if (!screen.queryByText("It's the end")) reachEnd()
    screen.getByText("It's the end")
  })
  expect(names().at(-1)).toBe('Paper Lantern 纸灯笼')
  expect(new Set(names()).size).toBeGreaterThan(12)
})

it('opens at once with what it showed last, and says when it has nothing and fails', async () => {
  const { demo, names } = await openMall()
  await vi.waitFor(() => expect(names().length).toBeGreaterThan(5))
  demo.faults.set('list/v3', { kind: 'drop' })
  const again = await openMall({ demo })
  expect(again.names()[0]).toBe('Chilli Post 辣酱邮局')
  await again.press('Tea')
  await again.screen.findByText('Loading failed')
  demo.faults.clear()
  await again.press('Refresh')
  await vi.waitFor(() => expect(again.names()).toContain('Tea Ladder 茶梯'))
})

it('can load the categories again if only they failed', async () => {
  const demo = createDemo()
  demo.faults.set('shop/category/list', { kind: 'drop', times: 1 })
  const { button, names, press } = await openMall({ demo })
  await vi.waitFor(() => expect(names().length).toBeGreaterThan(0))
  await press('Refresh')
  await button('Flowers')
})

it('shows the film about buying together around the New Year, only on the tab', async () => {
  const { screen } = await openMall({ now: '2025-01-20T12:00+08:00' })
  await screen.findByLabelText('Buying together')
  const pushed = await openMall({ at: 'child/pages/shop/index', now: '2025-01-20T12:00+08:00' })
  await vi.waitFor(() => expect(pushed.names().length).toBeGreaterThan(5))
  expect(pushed.screen.queryByLabelText('Buying together')).toBeNull()
})

it('sells in the country that a link names, and says where nothing is sold yet', async () => {
  const { names, press, screen } = await openMall({ at: 'child/pages/shop/index?countryCode=MY' })
  await vi.waitFor(() => expect(names()).toContain('Coconut Station 椰子站'))
  expect(screen.getAllByText('RM').length).toBeGreaterThan(5)
  await press('Flowers')
  await screen.findByText(/^Coming soon/)

  const { usePlace } = await import('@/app/place')
  usePlace().set({ countryCode: 'SG', isPicked: true })
  await vi.waitFor(() => expect(names()[0]).toBe('Chilli Post 辣酱邮局'))
})
