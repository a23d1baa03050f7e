import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { computed } from 'vue'
import { returnToApp } from '../../../tests/returnToApp'
import { send } from '../services/wire'

const noon = Date.parse('2025-03-05T12:00:00Z')

beforeEach(() => {
  vi.useFakeTimers({ now: noon })
  vi.resetModules()
})
afterEach(() => vi.useRealTimers())

/** The services answer after 200 ms. Their clock is so far ahead, in ms. */
async function ask(ahead: number) {
  vi.stubGlobal('fetch', async () => {
    vi.advanceTimersByTime(100)
    const date = new Date(Date.now() + ahead).toUTCString()
    vi.advanceTimersByTime(100)
    return new Response('', { headers: { date } })
  })
  const answer = await send({ url: '', method: 'GET', headers: {} })
  const { exactNow, learnTime } = await import('./now')
  learnTime(answer!.lead!)
  return exactNow() - Date.now()
}

test.each([0, 3_600_250, -3_600_250])(
  'a clock of the services that is %d ms ahead is known ever better',
  async (ahead) => {
    const isOff = async () => Math.abs((await ask(ahead)) - ahead)
    expect(await isOff()).toBeLessThan(700)
    for (let answers = 0; answers < 20; answers++) {
      vi.advanceTimersByTime(370)
      await isOff()
    }
    expect(await isOff()).toBeLessThan(120)
  },
)

test('what depends on the time is right as soon as a phone that has slept shows it', async () => {
  const { now } = await import('./now')
  const shown = computed(() => now().getTime())
  expect(shown.value).toBe(noon)
  vi.setSystemTime(noon + 7_200_000)
  returnToApp()
  expect(shown.value).toBe(noon + 7_200_000)
})

test('a phone whose clock was set while the app was open has the right time after the next answer', async () => {
  await ask(0)
  vi.setSystemTime(noon - 7_200_000)
  expect(Math.abs((await ask(7_200_000)) - 7_200_000)).toBeLessThan(700)
})
