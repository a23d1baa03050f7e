import { onBeforeUnmount, ref, watch } from 'vue'
import { usePage } from '@/kit/pages'
import { nextPaint } from '@/kit/timing'

/** After a jump the highlight stays for this many ms, while the page scrolls by itself, or until the user scrolls. */
const JUMP_TIME = 600

/**
 * Scrolls to an element. Dishes get their real heights only as they come into view, and not every browser corrects the
 * scroll position then. So the position is set again until the new heights are known.
 */
async function scrollToStay(element: Element) {
  for (let frame = 0; frame < 4; frame++) {
    element.scrollIntoView()
    await nextPaint()
  }
}

/**
 * Connects a list of sections with the names beside it. `current` is the section that the user has scrolled to, and `goTo`
 * scrolls to a section. A jump puts the top of a section on a certain line of the screen, so the section on that line is
 * the current one. The last section may be too short to reach the line. It is the current one at the `end` of the page.
 */
export function useSectionScroll(sections: () => HTMLElement[], end: () => HTMLElement | null) {
  const { scroller } = usePage()
  const current = ref(0)
  let jumpingUntil = 0
  let indexOnLine = 0
  let isAtEnd = false
  let observers: IntersectionObserver[] = []
  let timer: ReturnType<typeof setTimeout>

  function updateCurrent() {
    if (performance.now() >= jumpingUntil) current.value = isAtEnd ? sections().length - 1 : indexOnLine
  }

  function readLine(seen: IntersectionObserverEntry[]) {
    const entered = seen.findLast(({ isIntersecting }) => isIntersecting)
    if (entered) indexOnLine = sections().indexOf(entered.target as HTMLElement)
    // Nothing is on the line if the user is above all sections. The first one is the current one then.
    else if (seen.some(({ boundingClientRect, rootBounds }) => boundingClientRect.top > (rootBounds?.top ?? 0)))
      indexOnLine = 0
    updateCurrent()
  }

  function readEnd(seen: IntersectionObserverEntry[]) {
    isAtEnd = seen.at(-1)!.isIntersecting && scroller()!.scrollTop > 0
    updateCurrent()
  }

  const endJump = () => {
    jumpingUntil = 0
  }

  const stop = () => {
    for (const observer of observers) observer.disconnect()
  }

  /** Waits until the sections are drawn. Nobody scrolls earlier, and measuring delays nothing then. */
  function observe() {
    clearTimeout(timer)
    timer = setTimeout(() => {
      stop()
      const [first] = sections()
      const last = end()
      const root = scroller()
      if (!first || !last || !root) return
      const line = Math.round(parseFloat(getComputedStyle(first).scrollMarginTop)) + 1
      const lineObserver = new IntersectionObserver(readLine, {
        root,
        rootMargin: `-${line}px 0px -${Math.max(root.clientHeight - line - 1, 0)}px 0px`,
      })
      for (const section of sections()) lineObserver.observe(section)
      const endObserver = new IntersectionObserver(readEnd, { root })
      endObserver.observe(last)
      observers = [lineObserver, endObserver]
      for (const move of ['wheel', 'touchmove']) root.addEventListener(move, endJump, { passive: true })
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
    jumpingUntil = performance.now() + JUMP_TIME
    void scrollToStay(element)
  }

  return { current, goTo }
}
