import { nextTick, watch, type Ref } from 'vue'
import { usePage } from '@/kit/pages'

/**
 * Remembers how far each tab of a page was scrolled. While the part above the tabs is visible, changing the tab doesn't
 * scroll. The `scroll-margin-top` of the content says where the tabs end.
 */
export function useTabScroll(tab: Ref<number>, content: Readonly<Ref<HTMLElement | null>>) {
  const { scroller } = usePage()
  const scrollTops: number[] = []

  watch(tab, async (tab, lastTab) => {
    const page = scroller()
    if (!page) return
    const scrolled = (scrollTops[lastTab] = page.scrollTop)
    await nextTick()
    content.value?.scrollIntoView()
    const start = page.scrollTop
    page.scrollTop = scrolled < start ? scrolled : Math.max(start, scrollTops[tab] ?? 0)
  })
}
