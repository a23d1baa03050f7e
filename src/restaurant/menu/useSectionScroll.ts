import { onBeforeUnmount, ref, watch } from 'vue'
import { usePage } from '@/kit/pages'

/** For so long after a jump the scrolling is the page's own, and moves no highlight. */
const SETTLING = 600

/**
 * Keeps a list of sections and the names beside it in step: `current` follows the scrolling, and `goTo` leads to a
 * section. A section is the current one while it runs through the line that a jump to it would put its top at.
 */
export function useSectionScroll(sections: () => HTMLElement[]) {
  const { scroller } = usePage()
  const current = ref(0)
  let heldUntil = 0
  let observer: IntersectionObserver | undefined
  let timer: ReturnType<typeof setTimeout>

  function follow(seen: IntersectionObserverEntry[]) {
    if (performance.now() < heldUntil) return
    const entered = seen.findLast(({ isIntersecting }) => isIntersecting)
    if (entered) current.value = sections().indexOf(entered.target as HTMLElement)
    // Above them all, the first one is next.
    else if (seen.some(({ boundingClientRect, rootBounds, target }) =>
      target === sections()[0] && boundingClientRect.top > (rootBounds?.top ?? 0))) current.value = 0
  }

  /** Waits until the sections are on the screen: nobody scrolls before, and measuring holds nothing up then. */
  function observe() {
    clearTimeout(timer)
    timer = setTimeout(() => {
      observer?.disconnect()
      const [first] = sections()
      const root = scroller()
      if (!first || !root) return
      const line = Math.round(parseFloat(getComputedStyle(first).scrollMarginTop)) + 1
      observer = new IntersectionObserver(follow, {
        root, rootMargin: `-${line}px 0px -${Math.max(root.clientHeight - line - 1, 0)}px 0px`,
      })
      for (const section of sections()) observer.observe(section)
    }, 100)
  }

  watch(() => sections().length, observe, { flush: 'post', immediate: true })
  addEventListener('resize', observe)
  onBeforeUnmount(() => {
    clearTimeout(timer)
    observer?.disconnect()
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
