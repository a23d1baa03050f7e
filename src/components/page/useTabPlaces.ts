import { nextTick, watch, type Ref } from 'vue'
import { usePage } from '@/kit/pages'

/**
 * Lets every tab of a page be found where it was left. As long as what stands above the tabs is in sight, it stays there.
 * The content's `scroll-margin-top` says where it begins.
 */
export function useTabPlaces(tab: Ref<number>, content: Readonly<Ref<HTMLElement | null>>) {
  const { scroller } = usePage()
  const left: number[] = []

  watch(tab, async (now, before) => {
    const page = scroller()
    if (!page) return
    const place = left[before] = page.scrollTop
    await nextTick()
    content.value?.scrollIntoView()
    const start = page.scrollTop
    page.scrollTop = place < start ? place : Math.max(start, left[now] ?? 0)
  })
}
