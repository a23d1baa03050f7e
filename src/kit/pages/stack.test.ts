import { describe, expect, it, onTestFinished, vi } from 'vitest'
import { defineComponent, h, nextTick, ref } from 'vue'
import { pause } from '@/kit/timing'
import { home, meTab, reloadApp, startApp } from '../../../tests/startApp'
import type { Shown } from './opened'
import type { Page } from './page'

/** Starts the app with two pages: one counts taps, asks the other a question, and records how it comes to the front. */
async function startWithPages(start?: Parameters<typeof startApp>[0]) {
  const app = await startApp(start)
  const { definePage, open, replace, usePage } = app
  const shows: Shown[] = []
  const answers: (string | undefined)[] = []

  const question: Page<{ about: string }, string> = definePage({
    path: 'test/question',
    load: async () => ({
      default: defineComponent(() => {
        const { answer, query } = usePage(question)
        return () => [
          h('p', `About ${query.about}`),
          h('button', { onClick: () => answer('yes') }, 'Say yes'),
          h('button', { onClick: () => replace(question, { about: 'something else' }) }, 'Ask differently'),
        ]
      }),
    }),
  })
  const asker = definePage({
    path: 'test/asker',
    load: async () => ({
      default: defineComponent(() => {
        const taps = ref(0)
        usePage().onShow((how) => shows.push(how))
        const ask = async () => answers.push(await open(question, { about: '100% & 水煮鱼 #1' }))
        return () => [
          h('button', { onClick: () => taps.value++ }, `Taps ${taps.value}`),
          h('button', { onClick: ask }, 'Ask'),
        ]
      }),
    }),
  })
  return { ...app, asker, question, shows, answers }
}

const inFront = () => [...document.querySelectorAll('.page:not([inert])')].map(({ textContent }) => textContent).join()

describe('a page that is opened with a question', () => {
  it('gets its query, and its opener gets the answer and is as it was left', async () => {
    const { answers, asker, open, screen, shows, user } = await startWithPages()
    void open(asker)
    await user.click(await screen.findByText('Taps 0'))
    await user.click(screen.getByText('Ask'))
    await screen.findByText('About 100% & 水煮鱼 #1')
    await user.click(screen.getByText('Say yes'))
    await vi.waitFor(() => expect(answers).toEqual(['yes']))
    expect(inFront()).toContain('Taps 1')
    expect(document.activeElement?.textContent).toBe('Ask')
    expect(shows).toEqual([
      { first: true, answered: false },
      { first: false, answered: true },
    ])
  })

  it("gives no answer when it is left by the browser's back button", async () => {
    const { answers, asker, open, screen, shows, user } = await startWithPages()
    void open(asker)
    await user.click(await screen.findByText('Ask'))
    await screen.findByText(/^About/)
    history.back()
    await vi.waitFor(() => expect(answers).toEqual([undefined]))
    expect(shows.at(-1)).toEqual({ first: false, answered: false })
  })

  it('leaves the question to the page that replaces it', async () => {
    const { answers, asker, open, screen, user } = await startWithPages()
    void open(asker)
    await user.click(await screen.findByText('Ask'))
    await user.click(await screen.findByText('Ask differently'))
    await screen.findByText('About something else')
    expect(answers).toEqual([])
    await user.click(screen.getAllByText('Say yes').at(-1)!)
    await vi.waitFor(() => expect(answers).toEqual(['yes']))
  })
})

it('a reload keeps the page on top and the pages below it', async () => {
  const { demo, openAddress, screen } = await startWithPages({ at: meTab })
  await screen.findByText('Language')
  void openAddress('/pages/nowhere?a=1')
  await screen.findByText("This page doesn't exist.")

  const reloaded = await reloadApp(demo)
  await reloaded.screen.findByText("This page doesn't exist.")
  await reloaded.back()
  await reloaded.screen.findByText('Language')
  expect(location.hash).toBe('#/pages/my/index')
})

it('a tab is as it was left, and the pages above it are closed', async () => {
  const { asker, open, screen, user } = await startWithPages({ at: home })
  await user.click(await screen.findByText('Me'))
  await user.click(await screen.findByText('Language'))
  void open(asker)
  await screen.findByText('Taps 0')
  const { homePage } = await import('@/home/routes')
  const { mePage } = await import('@/me/routes')
  const { switchTab } = await import('@/kit/pages')
  await switchTab(homePage)
  await vi.waitFor(() => expect(screen.queryByText('Taps 0')).toBeNull())
  await switchTab(mePage)
  expect(inFront()).toContain('Language')
  expect(history.state.layers).toHaveLength(1)
})

it('the way back from a page that was opened above a tab leads to the tab, after a reload, too', async () => {
  const { asker, demo, open, openAbove, screen } = await startWithPages()
  const { mePage } = await import('@/me/routes')
  void open(asker)
  await openAbove(mePage, { path: 'pages/nowhere' })
  await screen.findByText("This page doesn't exist.")
  expect(screen.queryByText('Language')).toBeNull()

  const reloaded = await reloadApp(demo)
  await reloaded.screen.findByText("This page doesn't exist.")
  history.back()
  await reloaded.screen.findByText('Language')
  expect(history.state.layers).toHaveLength(1)
})

it('a sheet is still open when the user returns to its page', async () => {
  const { back, open, question, screen } = await startWithPages()
  const { showActionSheet } = await import('@/kit/dialogs')
  void showActionSheet({ actions: ['Steamed', 'Fried'] })
  await screen.findByText('Steamed')
  await vi.waitFor(() => expect(history.state.layers).toHaveLength(2))
  void open(question, { about: 'dumplings' })
  await screen.findByText('About dumplings')
  await back()
  expect(inFront()).not.toContain('dumplings')
  expect(screen.getByText('Steamed')).toBeTruthy()
})

it('a window stays open while another app is in front', async () => {
  const { screen, show } = await startApp()
  const { PopUp } = await import('@/kit/dialogs')
  show(() => h(PopUp, { open: true, label: 'A note' }))
  const note = await screen.findByRole<HTMLDialogElement>('dialog', { name: 'A note' })
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  document.dispatchEvent(new Event('visibilitychange'))
  await nextTick()
  expect(note.open && !note.closest('[inert]')).toBe(true)
})

it.each([
  ['soon and near is the second tap of a double tap, and does nothing', 200, 15, []],
  ['later counts', 400, 15, ['yes']],
  ['elsewhere counts', 200, 60, ['yes']],
])('a tap on the page that a tap has opened: %s', async (_, later, aside, expected) => {
  const { answers, asker, open, screen } = await startWithPages()
  void open(asker)
  async function tap(name: string, at: number, clientX: number) {
    const event = new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1, clientX, clientY: 40 })
    Object.defineProperty(event, 'timeStamp', { value: at })
    ;(await screen.findByText(name)).dispatchEvent(event)
  }
  await tap('Ask', 5000, 180)
  await tap('Say yes', 5000 + later, 180 + aside)
  await pause(50)
  expect(answers).toEqual(expected)
})

it.each([
  ['refreshes the page', 'Just in', 0, 1],
  ['sideways does nothing', 'Just in', 200, 0],
  ['on a window over the page does nothing', 'A gift', 0, 0],
])('a pull from the top %s', async (_, text, aside, times) => {
  const { definePage, open, screen, usePage } = await startWithPages()
  const refresh = vi.fn<() => void>()
  const fresh = definePage({
    path: 'test/fresh',
    refresh: true,
    load: async () => ({
      default: defineComponent(() => {
        usePage().onRefresh(refresh)
        return () => [h('p', 'Just in'), h('dialog', { open: true }, 'A gift')]
      }),
    }),
  })
  void open(fresh)
  const touched = await screen.findByText(text)
  const touch = (type: string, clientX: number, clientY: number) =>
    touched.dispatchEvent(Object.assign(new Event(type, { bubbles: true }), { touches: [{ clientX, clientY }] }))
  touch('touchstart', 0, 0)
  touch('touchmove', aside / 2, 75)
  touch('touchmove', aside, 150)
  touch('touchend', aside, 150)
  expect(refresh).toHaveBeenCalledTimes(times)
})

it('the user goes back several pages at once, and home from a page that a link has opened', async () => {
  const { asker, back, open, question, screen } = await startWithPages({ at: 'pages/nowhere?a=1' })
  await screen.findByText("This page doesn't exist.")
  void open(asker)
  void open(question, { about: 'tea' })
  await screen.findByText('About tea')
  await back(2)
  expect(inFront()).toContain("This page doesn't exist.")
  await back()
  expect(location.hash).toBe('#/pages/index/index')
})

it.each(['tap', 'network'])("a page whose code couldn't be fetched is there after a %s", async (remedy) => {
  const { definePage, open, screen, user } = await startWithPages()
  const isOnline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  const load = vi
    .fn<() => Promise<{ default: ReturnType<typeof defineComponent> }>>()
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce({ default: defineComponent(() => () => h('p', 'Here I am')) })
  const late = definePage({ path: 'test/late', load })
  void open(late)
  const refresh = await screen.findByText('Refresh')
  isOnline.mockReturnValue(true)
  if (remedy === 'tap') await user.click(refresh)
  else dispatchEvent(new Event('online'))
  expect(await screen.findByText('Here I am')).toBeTruthy()
})

it("the app restarts when a page's code is gone, as after the release of a new version", async () => {
  const { definePage, open, press } = await startWithPages()
  const reload = vi.spyOn(location, 'reload').mockImplementation(() => undefined)
  const gone = definePage({ path: 'test/gone', load: () => Promise.reject(new Error('Not found')) })
  void open(gone)
  await press('Refresh')
  await vi.waitFor(() => expect(reload).toHaveBeenCalledOnce())
})

it("a page whose code doesn't come says so, and the app can be loaded again", async () => {
  const { definePage, open, press } = await startWithPages()
  const reload = vi.spyOn(location, 'reload').mockImplementation(() => undefined)
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  void open(definePage({ path: 'test/never', load: () => new Promise(() => undefined) }))
  await vi.waitFor(() => expect(location.hash).toBe('#/test/never'))
  await vi.advanceTimersByTimeAsync(11_000)
  vi.useRealTimers()
  await press('Try again')
  expect(reload).toHaveBeenCalledOnce()
})

it('the back button closes a window that has opened by itself, and then leaves the page', async () => {
  const { asker, open, question, screen } = await startWithPages()
  const { showModal } = await import('@/kit/dialogs')
  void open(asker)
  void open(question, { about: 'tea' })
  await screen.findByText('About tea')
  Object.defineProperty(navigator, 'userActivation', { configurable: true, value: { isActive: false } })
  onTestFinished(() => void Reflect.deleteProperty(navigator, 'userActivation'))
  const answer = showModal({ title: 'A gift for you' })
  await screen.findByText('A gift for you')
  await pause(50)
  history.back()
  expect(await answer).toBe(false)
  await vi.waitFor(() => expect(history.state.layers).toHaveLength(3))
  expect(inFront()).toContain('About tea')
  history.back()
  await vi.waitFor(() => expect(inFront()).toContain('Taps 0'))
})

it('a window that has opened by itself outlives the window below it', async () => {
  const { asker, open, screen } = await startWithPages()
  const { addLayer } = await import('./stack')
  void open(asker)
  await screen.findByText('Taps 0')
  const closeSheet = addLayer(() => undefined)
  await vi.waitFor(() => expect(history.state.layers).toHaveLength(3))
  Object.defineProperty(navigator, 'userActivation', { configurable: true, value: { isActive: false } })
  onTestFinished(() => void Reflect.deleteProperty(navigator, 'userActivation'))
  const close = vi.fn<() => void>()
  addLayer(close)
  closeSheet()
  await vi.waitFor(() => expect(history.state.layers).toHaveLength(2))
  await pause(50)
  expect(close).not.toHaveBeenCalled()
  history.back()
  await vi.waitFor(() => expect(close).toHaveBeenCalledOnce())
})

describe('a question over a page', () => {
  it('is closed by the back button, which keeps the page and shows the next question', async () => {
    const { asker, open, screen, user } = await startWithPages()
    const { showModal } = await import('@/kit/dialogs')
    void open(asker)
    await screen.findByText('Taps 0')
    const first = showModal({ title: 'Really?', showCancel: true })
    const second = showModal({ title: 'Really?', showCancel: true })
    await screen.findByText('Really?')
    await vi.waitFor(() => expect(history.state.layers).toHaveLength(3))
    history.back()
    expect(await first).toBe(false)
    await user.click(await screen.findByText('Confirm'))
    expect(await second).toBe(true)
    await vi.waitFor(() => expect(history.state.layers).toHaveLength(2))
    expect(inFront()).toContain('Taps 0')
  })

  it.each([true, false])('is closed by a typed address, if it was asked after a tap: %s', async (isActive) => {
    const { asker, open, screen } = await startWithPages()
    const { showModal } = await import('@/kit/dialogs')
    void open(asker)
    await screen.findByText('Taps 0')
    Object.defineProperty(navigator, 'userActivation', { configurable: true, value: { isActive } })
    onTestFinished(() => void Reflect.deleteProperty(navigator, 'userActivation'))
    const answer = showModal({ title: 'Really?' })
    await screen.findByText('Really?')
    await pause(50)
    history.pushState(null, '', '#/test/question?about=tea')
    dispatchEvent(new PopStateEvent('popstate'))
    expect(await answer).toBe(false)
    await vi.waitFor(() => expect(inFront()).toContain('About tea'))
    history.back()
    await vi.waitFor(() => expect(inFront()).toContain('Taps 0'))
  })

  it('can open a page when it is answered', async () => {
    const { asker, open, question, screen, user } = await startWithPages()
    const { showModal } = await import('@/kit/dialogs')
    void open(asker)
    void showModal({ title: 'Go on?' }).then(() => open(question, { about: 'soup' }))
    await user.click(await screen.findByText('Confirm'))
    await screen.findByText('About soup')
    history.back()
    await vi.waitFor(() => expect(inFront()).toContain('Taps 0'))
  })
})
