import { onBeforeUnmount, ref, watch } from 'vue'
import { usePage } from '@/kit/pages'

/** For so long after a jump the scrolling is the page's own, and moves no highlight. */
const SETTLING = 600

/**
 * Keeps a list of sections and the names beside it in step: `current` follows the scrolling, and `goTo` leads to a
 * section. A section is the current one while it runs through the line that a jump to it would put its top at, and the
 * last one, which may be too short to get there, at the `end` of the page.
 */
export function useSectionScroll(sections: () => HTMLElement[], end: () => HTMLElement | null) {
  const { scroller } = usePage()
  const current = ref(0)
  let heldUntil = 0
  let atLine = 0
  let isAtEnd = false
  let observers: IntersectionObserver[] = []
  let timer: ReturnType<typeof setTimeout>

  function mark() {
    if (performance.now() >= heldUntil) current.value = isAtEnd ? sections().length - 1 : atLine
  }

  function followLine(seen: IntersectionObserverEntry[]) {
    const entered = seen.findLast(({ isIntersecting }) => isIntersecting)
    if (entered) atLine = sections().indexOf(entered.target as HTMLElement)
    // Above them all, the first one is next.
    else if (
      seen.some(
        ({ boundingClientRect, rootBounds, target }) =>
          target === sections()[0] && boundingClientRect.top > (rootBounds?.top ?? 0),
      )
    )
      atLine = 0
    mark()
  }

  function followEnd(seen: IntersectionObserverEntry[]) {
    isAtEnd = seen.at(-1)!.isIntersecting && scroller()!.scrollTop > 0
    mark()
  }

  const stop = () => {
    for (const observer of observers) observer.disconnect()
  }

  /** Waits until the sections are on the screen: nobody scrolls before, and measuring holds nothing up then. */
  function observe() {
    clearTimeout(timer)
    timer = setTimeout(() => {
      stop()
      const [first] = sections()
      const last = end()
      const root = scroller()
      if (!first || !last || !root) return
      const line = Math.round(parseFloat(getComputedStyle(first).scrollMarginTop)) + 1
      const lineObserver = new IntersectionObserver(followLine, {
        root,
        rootMargin: `-${line}px 0px -${Math.max(root.clientHeight - line - 1, 0)}px 0px`,
      })
      for (const section of sections()) lineObserver.observe(section)
      const endObserver = new IntersectionObserver(followEnd, { root })
      endObserver.observe(last)
      observers = [lineObserver, endObserver]
    }, 100)
  }

  watch(() => sections().length, observe, { flush: 'post', immediate: true })
  addEventListener('resize', observe)
  onBeforeUnmount(() => {
    clearTimeout(timer)
    stop()
    removeEventListener('resize', observe)
  })

  function goTo(index: number, element: Element | undefined = sections()[index]) {
    if (!element) return
    current.value = index
    heldUntil = performance.now() + SETTLING
    element.scrollIntoView()
  }

  return { current, goTo }
}
