import { ref, watchPostEffect, type Ref } from 'vue'
import { usePage } from '@/kit/pages'

/** What to do when an element comes near the screen, or leaves. */
const changes = new WeakMap<Element, (isNear: boolean) => void>()
/** One observer for each page, however many elements it has. */
const observers = new WeakMap<Element, IntersectionObserver>()

function observerOf(page: HTMLElement) {
  const known = observers.get(page)
  if (known) return known
  const observer = new IntersectionObserver(
    (seen) => {
      for (const { isIntersecting, target } of seen) changes.get(target)?.(isIntersecting)
    },
    { root: page, rootMargin: '100% 0px' },
  )
  observers.set(page, observer)
  return observer
}

/** Whether an element is on the screen, or at most a screen's height away from it. */
export function useIsNear(element: Readonly<Ref<HTMLElement | null>>) {
  const { scroller } = usePage()
  const isNear = ref(false)

  watchPostEffect((onCleanup) => {
    const [observed, page] = [element.value, scroller()]
    if (!observed || !page) return
    changes.set(observed, (value) => {
      isNear.value = value
    })
    const observer = observerOf(page)
    observer.observe(observed)
    onCleanup(() => observer.unobserve(observed))
  })
  return isNear
}
