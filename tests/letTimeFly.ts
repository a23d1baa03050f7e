import { vi } from 'vitest'

/** Lets time fly from now on. What it gives looks for something, and lets a second pass with each look. */
export function letTimeFly() {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  return <Found>(look: () => Found) =>
    vi.waitFor(() => {
      vi.advanceTimersByTime(1000)
      return look()
    })
}
