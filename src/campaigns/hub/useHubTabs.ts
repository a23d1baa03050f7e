import { computed, ref, type Ref } from 'vue'
import { useSectionScroll } from '@/restaurant/menu/useSectionScroll'
import type { HubSection } from './useHub'

/** The current tab of a hub, and the sections that are shown. If all are shown, the user can also scroll to another tab. */
export function useHubTabs(
  sections: Ref<HubSection[] | undefined>,
  { showsAll, ...parts }: { showsAll: boolean; elements: () => HTMLElement[] | null; end: () => HTMLElement | null },
) {
  const scroll = useSectionScroll(() => (showsAll && sections.value && parts.elements()) || [], parts.end)
  const chosen = ref(0)
  const current = computed({
    get: () => (showsAll ? scroll.current.value : Math.min(chosen.value, (sections.value?.length ?? 1) - 1)),
    set: (index) => {
      if (showsAll) scroll.goTo(index)
      else chosen.value = index
    },
  })
  const shown = computed(() => (sections.value ?? []).filter((_, index) => showsAll || index === current.value))
  return { current, shown }
}
