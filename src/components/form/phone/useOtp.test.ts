/*
 * Checks with fake timers when `useOtp` lets the user request a code and what its countdown shows.
 * The helper's `send` answers after five seconds, so a wait of nine seconds from the request has
 * four left by then, while one from the success only begins.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useOtp, type OtpOptions } from './useOtp'

beforeEach(() => void vi.useFakeTimers())

/** A page with one-time codes. The services take five seconds to answer. */
function usePageWithCodes(startsAt: OtpOptions['startsAt'], sent = true) {
  const send = vi.fn<() => Promise<boolean>>(
    () =>
      new Promise((resolve) => {
        setTimeout(() => resolve(sent), 5000)
      }),
  )
  // Stands in for a page: stopping the scope ends what `useOtp` started in it.
  const page = effectScope()
  return { ...page.run(() => useOtp({ seconds: 9, startsAt, send }))!, page, send }
}

it.each([
  ['request', true, 9, 4],
  ['request', false, 9, 4],
  ['success', true, 0, 9],
  ['success', false, 0, 0],
] as const)(
  'a wait from the %s (sent: %s) shows %i s at once and %i s after the answer',
  async (startsAt, sent, atOnce, afterAnswer) => {
    const { request, secondsLeft } = usePageWithCodes(startsAt, sent)
    const answer = request()
    expect(secondsLeft.value).toBe(atOnce)
    await vi.advanceTimersByTimeAsync(5000)
    expect(await answer).toBe(sent)
    expect(secondsLeft.value).toBe(afterAnswer)
  },
)

it('requests one code at a time, and the next one only when the wait is over', async () => {
  const { request, send } = usePageWithCodes('success')
  void request()
  void request()
  // One millisecond short of the answer's five seconds and the nine of the wait, so the third
  // request is still refused.
  await vi.advanceTimersByTimeAsync(5000 + 8999)
  void request()
  expect(send).toHaveBeenCalledTimes(1)
  await vi.advanceTimersByTimeAsync(1)
  void request()
  expect(send).toHaveBeenCalledTimes(2)
})

it('stops counting when its page is closed', () => {
  const { page, request } = usePageWithCodes('request')
  void request()
  // Two timers run here, the countdown and the pending answer. Closing the page ends only the
  // countdown.
  const counting = vi.getTimerCount()
  page.stop()
  expect(vi.getTimerCount()).toBe(counting - 1)
})
