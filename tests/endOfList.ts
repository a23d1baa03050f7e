import { beforeEach, vi } from 'vitest'

/** Gives the tests of a file a way to say that the end of a list has come into sight. */
export function endOfList() {
  let tell: (seen: { isIntersecting: boolean }[]) => void
  beforeEach(() => {
    vi.stubGlobal(
      'IntersectionObserver',
      class {
        constructor(run: typeof tell) {
          tell = run
        }
        observe() {}
        unobserve() {}
        disconnect() {}
      },
    )
  })
  return () => tell([{ isIntersecting: true }])
}
