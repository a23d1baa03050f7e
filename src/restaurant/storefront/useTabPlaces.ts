import { nextTick, watch, type Ref } from 'vue'
import { usePage } from '@/kit/pages'

/**
 * Lets every tab of a page be found where it was left. As long as what stands above the tabs is in sight, it stays there.
 * The content's `scroll-margin-top` says where it begins.
 */
export function useTabPlaces(tab: Ref<number>, content: Readonly<Ref<HTMLElement | null>>) {
  const { scroller } = usePage()
  const scrollTops: number[] = []

  watch(tab, async (now, before) => {
    const page = scroller()
    if (!page) return
    const scrolled = (scrollTops[before] = page.scrollTop)
    await nextTick()
    content.value?.scrollIntoView()
    const start = page.scrollTop
    page.scrollTop = scrolled < start ? scrolled : Math.max(start, scrollTops[now] ?? 0)
  })
}
