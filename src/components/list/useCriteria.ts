import { computed, nextTick, ref, watch, type Ref } from 'vue'
import { usePage } from '@/kit/pages'
import type { LoadState } from './outcome'

interface LoadedList<Entry> {
  entries: Readonly<Ref<Entry[]>>
  state: Readonly<Ref<LoadState>>
  load: () => unknown
}

/**
 * Loads a list again for new criteria. The entries for the old ones stay until then, but not if that fails. The page scrolls
 * back to the list's start, unless that is in sight.
 */
export function useCriteria<Entry>(
  criteria: () => unknown,
  { entries, state, load }: LoadedList<Entry>,
  list: Readonly<Ref<HTMLElement | null>>,
) {
  const isOutdated = ref(false)
  watch(
    () => JSON.stringify(criteria()),
    () => {
      isOutdated.value = true
      void load()
    },
  )
  watch(state, (state) => {
    if (state === 'idle' || state === 'done') isOutdated.value = false
  })

  const { scroller } = usePage()
  watch(isOutdated, async () => {
    await nextTick()
    const page = scroller()
    if (!isOutdated.value || !page || !list.value) return
    const { scrollTop } = page
    list.value.scrollIntoView()
    page.scrollTop = Math.min(scrollTop, page.scrollTop)
  })

  return {
    isOutdated,
    shown: computed(() => (isOutdated.value && state.value === 'failed' ? [] : entries.value)),
  }
}
