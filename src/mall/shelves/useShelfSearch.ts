import { nextTick, ref } from 'vue'
import { usePage } from '@/kit/pages'
import { useGoodsSearch } from './useGoodsSearch'

interface Parts {
  shelves: () => HTMLElement | null
  field: () => { focus: () => void } | null
}

/** The search among a shop's goods, which takes the place of the tabs above them. */
export function useShelfSearch(parts: Parts, ...search: Parameters<typeof useGoodsSearch>) {
  const { typed, ...goods } = useGoodsSearch(...search)
  const { scroller } = usePage()
  const isSearching = ref(false)
  let topBefore = 0

  return {
    ...goods,
    typed,
    isSearching,
    /** Scrolls the tabs to the top first, as the field takes their place. */
    async openSearch() {
      topBefore = scroller()!.scrollTop
      isSearching.value = true
      parts.shelves()!.scrollIntoView()
      await nextTick()
      parts.field()?.focus()
    },
    async closeSearch() {
      typed.value = ''
      isSearching.value = false
      await nextTick()
      scroller()!.scrollTop = topBefore
    },
  }
}
