import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { beforeEach, expect, it, vi } from 'vitest'

const settings = { '%VITE_APP_STORE%': 'the App Store', '%VITE_PLAY_STORE%': 'Google Play' }

/** Loads a page as a browser does. The list that it returns grows with each address that the page leads to. */
function load(
  page: string,
  { userAgent = '', maxTouchPoints = 5, document = window.document as { cookie: string } } = {},
) {
  const html = readFileSync(join(import.meta.dirname, `../public/static/${page}.html`), 'utf8')
  const script = Object.entries(settings).reduce(
    (script, [name, value]) => script.replace(name, value),
    /<script>(.+)<\/script>/s.exec(html)![1]!,
  )
  const led: string[] = []
  const surroundings = {
    document,
    navigator: { userAgent, maxTouchPoints },
    location: {
      set href(address: string) {
        led.push(address)
      },
    },
    addEventListener: (_: 'load', run: () => void) => run(),
    close: () => led.push('closed'),
  }
  // eslint-disable-next-line no-new-func
  new Function(...Object.keys(surroundings), script)(...Object.values(surroundings))
  return led
}

beforeEach(() => {
  vi.useFakeTimers()
})

it('the opener tries the installed app once for each visit', () => {
  const visit = () => {
    const led = load('app')
    vi.advanceTimersByTime(5000)
    return led
  }
  expect([visit(), visit(), visit()]).toEqual([['qor://', 'app.html'], [], ['qor://', 'app.html']])
})

it("the opener doesn't start over and over if cookies are refused", () => {
  const led = load('app', {
    document: {
      get cookie() {
        return ''
      },
      set cookie(_) {},
    },
  })
  vi.advanceTimersByTime(5000)
  expect(led).toEqual([])
})

it.each([
  ['an iPhone', 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X)', 5, 2000, 'the App Store'],
  ['an iPad', 'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', 5, 2000, 'the App Store'],
  ['a Mac', 'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', 0, 500, 'Google Play'],
  ['an Android phone', 'Mozilla/5.0 (Linux; Android 14; Pixel 8)', 5, 500, 'Google Play'],
])('the download page leads %s to its store', (_, userAgent, maxTouchPoints, wait, store) => {
  const led = load('appdownload', { userAgent, maxTouchPoints })
  vi.advanceTimersByTime(wait - 1)
  expect(led).toEqual([])
  vi.advanceTimersByTime(1)
  expect(led).toEqual([store])
})

it('the download page closes if the user of an iPhone comes back to it much later', () => {
  const led = load('appdownload', { userAgent: 'iPhone' })
  vi.setSystemTime(Date.now() + 6000)
  vi.advanceTimersByTime(2000)
  expect(led).toEqual(['closed'])
})
