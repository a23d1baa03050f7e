import { computed, reactive, watch } from 'vue'
import { useLoaded } from '@/components/list/useLoaded'
import { showToast } from '@/kit/dialogs'
import { keepForReload } from '@/kit/pages'
import { firstPicks, keyOf, toggleDish, type Picks } from './choice'
import { getBuffetSets, type BuffetCategory, type BuffetSet } from './services'
import { findSet, idOfSet, useBuffet } from './useBuffet'

/** The menus of the chosen cuisine. Each keeps its dishes while the user looks at the others. */
export function useBuffetMenu() {
  const buffet = useBuffet()
  const { cuisine, deliveryTime } = buffet

  const {
    data: sets,
    state,
    load,
  } = useLoaded(() => getBuffetSets({ buffetInfo: cuisine!, deliveryTime }), {
    immediate: Boolean(cuisine),
  })

  const draft = reactive({ chosenSet: '', picksOfSets: {} as Record<string, Picks> })
  keepForReload(draft, ({ picksOfSets }) => Object.values(picksOfSets))

  const set = computed(() => {
    const offered = sets.value ?? []
    return offered.find((each) => idOfSet(each) === draft.chosenSet) ?? findSet(offered, buffet.set) ?? offered[0]
  })
  const picks = computed({
    get: () => (set.value && draft.picksOfSets[idOfSet(set.value)]) ?? {},
    set: (next) => {
      draft.picksOfSets[idOfSet(set.value!)] = next
    },
  })
  watch(set, (shown) => {
    if (!shown || draft.picksOfSets[idOfSet(shown)]) return
    picks.value = findSet([shown], buffet.set) ? buffet.picks : firstPicks(shown)
  })

  return {
    cuisine,
    sets,
    state,
    load,
    set,
    picks,
    chooseSet(next: BuffetSet) {
      draft.chosenSet = idOfSet(next)
    },
    toggle(category: BuffetCategory, dish: number) {
      const next = toggleDish(category, dish, picks.value)
      if (next) picks.value = next
      else showToast(category.orderTips)
    },
    pickOption(category: BuffetCategory, dish: number, option: number) {
      picks.value = { ...picks.value, [keyOf(category, dish)]: option }
    },
    /** Takes the menu and its dishes over into the order. */
    save: () => buffet.choose(set.value!, picks.value),
  }
}
