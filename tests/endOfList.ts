import { beforeEach, vi } from 'vitest'

/** For tests of long lists: returns a function that reports the end of the list as visible. */
export function endOfList() {
  let report: (changes: { isIntersecting: boolean }[]) => void
  beforeEach(() => {
    vi.stubGlobal(
      'IntersectionObserver',
      class {
        constructor(run: typeof report) {
          report = run
        }
        observe() {}
        unobserve() {}
        disconnect() {}
      },
    )
  })
  return () => report([{ isIntersecting: true }])
}
