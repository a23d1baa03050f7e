import { vi } from 'vitest'

/** Fakes the clock, and returns a function that waits for something while a second passes with each try. */
export function letTimeFly() {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  return <Found>(look: () => Found) =>
    vi.waitFor(() => {
      vi.advanceTimersByTime(1000)
      return look()
    })
}
