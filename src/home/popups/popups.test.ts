/*
 * Starts the app at home and follows the dialogs that open over it: the poster, the notice, the
 * update, the gift and the promotion. `start` sets up the demo and the fake pictures, `opened`
 * reads the labels of the open dialogs, and tests that depend on time call `stopTime` before the
 * start they measure. The later tests call single functions of the popups directly, with tables of
 * input and results.
 */
import { describe, expect, it, onTestFinished, vi } from 'vitest'
import { createDemo, type Demo } from '#demo/createDemo'
import { pause } from '@/kit/timing'
import { home, phoneAt, startApp } from '../../../tests/startApp'

/** Pictures load at once, and broken ones fail. */
class FakeImage extends EventTarget {
  /**
   * The event follows in a microtask, as listeners may be added after the address is set. An
   * address that contains `broken` fails.
   */
  set src(address: string) {
    queueMicrotask(() => this.dispatchEvent(new Event(address.includes('broken') ? 'error' : 'load')))
  }
}

/** Starts without a poster, unless `prepare` adds one. */
async function start(prepare: (demo: Demo) => void = () => undefined, demo = createDemo()) {
  // Comes before `prepare`, which can lift the refusal by clearing the faults.
  demo.faults.set('listStartupAd', { kind: 'refuse' })
  prepare(demo)
  // Has to be in place before the app starts and loads its first picture.
  vi.stubGlobal('Image', FakeImage)
  phoneAt(1.2816, 103.8441)
  const app = await startApp({ at: home, demo })
  return { ...app, ...(await import('../routes')) }
}

/** The names of the open dialogs. */
const opened = () => [...document.querySelectorAll('dialog[open]')].map((dialog) => dialog.getAttribute('aria-label'))
/**
 * Compares the whole list, so a second open dialog fails it. Without names it waits until none is
 * open, and passes at once if none has opened yet.
 */
const isOpen = (...names: string[]) => vi.waitFor(() => expect(opened()).toEqual(names))

const notice = { en: 'Heavy rain tonight', zh: '今晚有暴雨' }
const countRequests = ({ calls }: Demo, path: string) => calls.filter((call) => call.path.endsWith(path)).length

/** Intervals and the clock only move when a test advances them. */
const stopTime = () => vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] })

describe('the poster', () => {
  const POSTER = 'The whole family, one table'
  // Clearing the faults lifts the refusal that `start` has set. The notice opens once the poster
  // is out of the way, so the tests below take its label, `Warning`, as the sign that the poster
  // is done.
  const withPoster = ({ faults, world }: Demo) => {
    faults.clear()
    world.advertising.notice = notice
  }

  it('closes after five seconds, and is shown once per run of the app', async () => {
    // Before the start, so that the countdown runs on the fake interval.
    stopTime()
    const { demo, button, homePage, relaunch } = await start(withPoster)
    expect((await button(/Skip/)).textContent).toBe('5s · Skip')
    await vi.advanceTimersByTimeAsync(4000)
    expect((await button(/Skip/)).textContent).toBe('1s · Skip')
    await vi.advanceTimersByTimeAsync(1000)
    await isOpen('Warning')
    // Home opens again within the same run, so the poster must be neither shown nor requested a
    // second time.
    await relaunch(homePage)
    await isOpen('Warning')
    expect(countRequests(demo, 'listStartupAd')).toBe(1)
  })

  it("is requested with the session's token", async () => {
    const demo = createDemo()
    // The spy must be there before the app starts, because the poster is requested during the
    // start.
    const fetched = vi.spyOn(demo, 'fetch')
    const { button } = await start(withPoster, demo)
    await button(/Skip/)
    const [, request] = fetched.mock.calls.find(([address]) => String(address).includes('listStartupAd'))!
    expect(request?.headers).toHaveProperty('accessToken')
  })

  it('can be skipped', async () => {
    const { press } = await start(withPoster)
    await press(/Skip/)
    await isOpen('Warning')
  })

  it('opens its link over home', async () => {
    const { back, press } = await start(withPoster)
    await press(POSTER)
    await vi.waitFor(() => expect(location.hash).toMatch(/^#\/pages\/restaurant\/index\?id=/))
    await back()
    // The notice has waited while the restaurant was open.
    await isOpen('Warning')
    expect(location.hash).toBe('#/pages/index/index')
  })

  it('covers home while it loads, unless the last start had no poster', async () => {
    const isCovered = () => Boolean(document.querySelector('.start'))
    // The request is never answered, so the cover has to go away by itself.
    const slow = (demo: Demo) => demo.faults.set('listStartupAd', { kind: 'never' })
    // A fixed time since the start of the page, so that the result doesn't depend on how long
    // earlier tests took.
    vi.spyOn(performance, 'now').mockReturnValue(500)
    await start(slow)
    expect(isCovered()).toBe(true)
    await vi.waitFor(() => expect(isCovered()).toBe(false))
    // The start before this one ended without a poster, so home is visible from the beginning this
    // time.
    const { screen } = await start(slow)
    expect(screen.getByRole('navigation')).toBeTruthy()
    expect(isCovered()).toBe(false)
  })

  it.each(['refuse', 'drop', 'never', 'broken'] as const)("doesn't keep the user waiting: %s", async (fault) => {
    // For `broken` the service answers, but the poster's title carries the word that makes
    // `FakeImage` fail. The other faults hit the request itself. In each case the notice must
    // still get its turn.
    await start((demo) => {
      withPoster(demo)
      const { byCountry } = demo.world.advertising
      const title = { en: fault, zh: fault }
      if (fault === 'broken')
        byCountry.SG = { ...byCountry.SG!, newYear: undefined, poster: { ...byCountry.SG!.poster, title } }
      else demo.faults.set('listStartupAd', { kind: fault })
    })
    await isOpen('Warning')
  })
})

describe('one thing at a time', () => {
  const GIFT = 'A gift for new users'

  it('is shown: the notice, the update, the gift for the first sign-in', async () => {
    // This start only serves to create the account; the second one uses the same demo and finds
    // the user signed in.
    const { demo, press, signIn } = await start()
    await signIn('91234567')
    // Stored values are JSON, so the quotes belong to the text.
    localStorage.setItem('showFirstLogin', '"Y"')
    await start(({ world: { advertising } }) => {
      advertising.notice = notice
      advertising.version = { updateType: 'hot', isForced: false }
    }, demo)
    await isOpen('Warning')
    await press('Got it')
    await isOpen('Update Now')
    await press('Close')
    await isOpen(GIFT)
    await press(GIFT)
    await vi.waitFor(() => expect(location.hash).toBe('#/pages/coupon/redBagList'))
    // Opening the gift empties the mark instead of removing it.
    expect(localStorage.getItem('showFirstLogin')).toBe('""')
  })

  it('invites visitors to sign in, once per run of the app', async () => {
    const { demo, homePage, press, relaunch } = await start()
    await isOpen(GIFT)
    await press('Sign In')
    await vi.waitFor(() => expect(location.hash).toBe('#/pages/my/login'))
    // The notice shows that the dialogs had their turn again after the relaunch. Without it, the
    // last check could pass before a second invitation had time to open.
    demo.world.advertising.notice = notice
    await relaunch(homePage)
    await press('Got it')
    await isOpen()
  })

  it("waits while another page is open, and doesn't get in the way of going back", async () => {
    const { back, demo, open } = await start(({ faults, world }) => {
      world.advertising.notice = notice
      faults.set('common/notification', { kind: 'delay', milliseconds: 300 })
    })
    const { signInPage } = await import('@/account/routes')
    // Opened while the notice is still on its way, which the delay of 300 milliseconds makes room
    // for.
    void open(signInPage)
    await vi.waitFor(() =>
      expect(demo.calls).toContainEqual(
        expect.objectContaining({ path: expect.stringMatching('common/notification'), status: 200 }),
      ),
    )
    // Gives a dialog the time to open by mistake; checking at once would prove nothing.
    await pause(50)
    expect(opened()).toEqual([])
    // Going back must close the sign-in page at the first attempt, and only then may the notice
    // open.
    await back()
    await isOpen('Warning')
    expect(location.hash).toBe('#/pages/index/index')
  })
})

it("a forced update can't be closed", async () => {
  const { back, press, screen } = await start(({ world }) => {
    world.advertising.version = { updateType: 'hot', isForced: true }
  })
  await isOpen('Update Now')
  expect(screen.queryByRole('button', { name: 'Close' })).toBeNull()
  const dialog = document.querySelector<HTMLDialogElement>('dialog[open]')!
  // Browsers send this event when the user presses Escape. Neither it nor a direct `close` may get
  // rid of the dialog.
  dialog.dispatchEvent(new Event('cancel', { cancelable: true }))
  dialog.close()
  await isOpen('Update Now')
  await press('Update Now')
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/update'))
  // Leaving the update page without updating brings the dialog back.
  await back()
  await isOpen('Update Now')
})

it("a forced update that isn't there yet doesn't keep users out of home", async () => {
  // A registration whose update finds nothing new, as when the new version isn't out yet.
  const getRegistration = async () => ({ update: async () => undefined })
  // Configurable, so that the property can be deleted again after the test.
  Object.defineProperty(navigator, 'serviceWorker', { configurable: true, value: { getRegistration } })
  onTestFinished(() => void Reflect.deleteProperty(navigator, 'serviceWorker'))
  const { press, screen } = await start(({ world }) => {
    world.advertising.version = { updateType: 'hot', isForced: true }
  })
  await press('Update Now')
  await screen.findByText('You have the latest version.')
  await press('Go to home page')
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
  // Time for the dialog to come back, which it must not do here, unlike after simply going back.
  await pause(50)
  expect(opened()).not.toContain('Update Now')
})

// Unlike a forced `hot` update, this one keeps its Close button.
it('a forced update from a store can be closed', async () => {
  const { press } = await start(({ world }) => {
    world.advertising.version = { updateType: 'store', isForced: true, path: 'https://example.com/app' }
  })
  await isOpen('Update Now')
  await press('Close')
  await vi.waitFor(() => expect(opened()).not.toContain('Update Now'))
})

describe('the promotion', () => {
  // Sends the list of touches that remain on the screen: one entry for a finger that rests there,
  // none for a lifted one.
  const finger = (touches: object[]) => dispatchEvent(Object.assign(new Event('touchstart'), { touches }))

  /** Starts for a user without a gift. */
  async function startSignedIn() {
    // The first start runs on real time and only signs the user in. The clock stops before the
    // second, so its quiet seconds are counted on fake time.
    const { demo, signIn } = await start()
    await signIn('91234567')
    stopTime()
    return start(undefined, demo)
  }

  // Six seconds with a finger down don't count, nor do six seconds while the page is scrolled to
  // 900. Only the six after the return to the top open the promotion.
  it('opens after six quiet seconds at the top of the page, and closes after ten', async () => {
    await startSignedIn()
    const page = document.querySelector('.page-body')!
    const wait = () => vi.advanceTimersByTimeAsync(6000)
    finger([{}])
    await wait()
    finger([])
    page.scrollTop = 900
    await wait()
    expect(opened()).toEqual([])
    page.scrollTop = 0
    await wait()
    await isOpen('Promotion')
    await vi.advanceTimersByTimeAsync(10_000)
    await isOpen()
  })

  it('stays open once it is touched', async () => {
    const { button, user } = await startSignedIn()
    await vi.advanceTimersByTimeAsync(6000)
    await isOpen('Promotion')
    // Touches the element around the button, since pressing the button itself would follow the
    // promotion.
    await user.pointer({ keys: '[TouchA]', target: (await button('Promotion')).parentElement! })
    // Three times as long as an untouched promotion stays open.
    await vi.advanceTimersByTimeAsync(30_000)
    await isOpen('Promotion')
  })

  it('is not shown after a gift', async () => {
    stopTime()
    const { press } = await start()
    await isOpen('A gift for new users')
    await press('Sign In')
    await press('Back')
    await isOpen()
    // Twice the quiet time that would otherwise open the promotion.
    await vi.advanceTimersByTimeAsync(12_000)
    expect(opened()).toEqual([])
  })

  // A promotion for the membership is held back from users who have had one. Links to other pages
  // are shown to them all the same.
  it.each([
    ['/user/pages/vip/index', false, true],
    ['/user/pages/vip/index', true, false],
    ['/pages/restaurant/index?id=101', true, true],
  ])('for %s, to a user who had a membership (%s), is shown: %s', async (adLink, hadOne, isShown) => {
    const { demo, signIn } = await start()
    await signIn('91234567')
    // The demo starts with memberships, so the case without one has to empty the list.
    if (!hadOne) demo.world.memberships.all.length = 0
    const { byCountry } = demo.world.advertising
    const promotion = { ...byCountry.SG!.promotion, adLink }
    // The separate promotion for memberships is taken out, so that the result depends on `adLink`
    // alone.
    byCountry.SG = { ...byCountry.SG!, membershipPromotion: undefined, promotion }
    const { findPromotion } = await import('./promotion')
    expect((await findPromotion()) !== undefined).toBe(isShown)
  })
})

// Declarations are judged one by one: `color` stays although `position`, `inset` and `z-index`
// beside it go. A background is dropped when it would load something from an address, however that
// is spelt, while colours and gradients stay. Property names come out in lower case, and null
// counts as no style.
it.each([
  ['color: #fff; background: linear-gradient(180deg, rgb(255 0 0 / 50%), #fff6de 40%)', ['color', 'background']],
  ['Background-Color:#FFF', ['background-color']],
  ['background: url(https://example.com/seen.png)', []],
  ['background: #fff URL(//example.com)', []],
  ['background: \\75rl(//example.com)', []],
  ['background: image-set("https://example.com/seen.png" 1x)', []],
  ['position: fixed; inset: 0; z-index: 99; color: red', ['color']],
  ['', []],
  [null, []],
])('only keeps the harmless part of the style "%s"', async (style, kept) => {
  const { harmlessStyle } = await import('./promotion')
  expect(Object.keys(harmlessStyle(style))).toEqual(kept)
})

// Each pair of rows stands on both sides of a limit: 374 still gets `iphone5`, 375 already
// `iphoneX`. Below 320 there is no poster, and from 430 upwards it stays `iphoneProMax`, even with
// an `ipad` picture at hand.
it.each([
  [319, ''],
  [320, 'iphone5'],
  [374, 'iphone5'],
  [375, 'iphoneX'],
  [389, 'iphoneX'],
  [390, 'iphonePro'],
  [429, 'iphonePro'],
  [430, 'iphoneProMax'],
  [1440, 'iphoneProMax'],
])('a screen %i px wide gets the poster "%s"', async (width, name) => {
  const { pictureFor } = await import('./poster')
  const names = ['iphone5', 'iphoneX', 'iphonePro', 'iphoneProMax', 'ipad']
  // Each name is its own picture, so the result tells which entry was chosen.
  const pictures = Object.fromEntries(names.map((each) => [each, each]))
  expect(pictureFor(width, JSON.stringify(pictures))).toBe(name)
})

// The first two aren't JSON, `null` parses but holds no pictures, and `{}` has none that fits. All
// must end in an empty address instead of an error.
it.each(['', 'https://example.com/poster.png', 'null', '{}'])('there is no poster in "%s"', async (damaged) => {
  const { pictureFor } = await import('./poster')
  expect(pictureFor(375, damaged)).toBe('')
})

// Two claims on one date count once. The same day a year later counts again, so the year has to be
// part of the comparison. In `SG` nothing is requested at all.
it.each([
  ['KH', '2026-02-11T08:00', '2026-02-11T23:00', 1],
  ['KH', '2026-02-11T08:00', '2026-12-01T08:00', 2],
  ['KH', '2026-02-11T08:00', '2027-02-11T08:00', 2],
  ['SG', '2026-02-11T08:00', '2026-12-01T08:00', 0],
])('claims red packets once a day (%s, %s, %s: %i times)', async (countryCode, first, second, times) => {
  const { demo, signIn } = await startApp()
  const { usePlace } = await import('@/app/place')
  const { claimRedPackets } = await import('./redPackets')
  await signIn('91234567')
  // Set by hand after the sign-in, so the country doesn't depend on where the phone is.
  usePlace().countryCode = countryCode
  await claimRedPackets(new Date(first))
  await claimRedPackets(new Date(second))
  expect(countRequests(demo, 'redpackage/obtain/v2')).toBe(times)
})

it('shows their red packets to new users from the campaign', async () => {
  phoneAt(10.774, 106.704)
  // The type `a` stands for no restaurant link, so home stays open and the packets can appear over
  // it.
  const { screen, signIn } = await startApp({ at: `${home}?scene=a_1` })
  await signIn('912345678', '+84')
  await screen.findByText('Welcome! These are for you')
  screen.getByText('Come again')
})
