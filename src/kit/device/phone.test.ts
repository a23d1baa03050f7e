/*
 * Checks how the platform is told from the browser's user agent and its number of touch points.
 * The iPad and the Mac send the same text here, so only 5 against 0 touch points separates them.
 */
import { expect, test, vi } from 'vitest'

const mac =
  'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/16.4 Safari/605.1.15'

test.each([
  ['an iPhone', 'Mozilla/5.0 (iPhone; CPU iPhone OS 16_4 like Mac OS X) AppleWebKit/605.1.15', 5, 'ios'],
  ['an iPad, which calls itself a Mac', mac, 5, 'ios'],
  ['a Mac', mac, 0, 'android'],
  ['an Android phone', 'Mozilla/5.0 (Linux; Android 14; Pixel 8) AppleWebKit/537.36', 5, 'android'],
])('%s', async (_, userAgent, maxTouchPoints, platform) => {
  vi.stubGlobal('navigator', { userAgent, maxTouchPoints })
  // The module reads `navigator` while it loads. Without the reset, later rows would get the
  // module of the first one.
  vi.resetModules()
  expect((await import('./phone')).platform()).toBe(platform)
})
