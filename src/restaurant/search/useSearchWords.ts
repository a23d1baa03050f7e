import { computed, ref } from 'vue'
import { useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import { showModal } from '@/kit/dialogs'
import { locale, t } from '@/locale'
import { getSearchWords } from './services'

/** Words to search for: the user's own of before, and those that many search for. */
export function useSearchWords(restaurantId?: number) {
  const { data, state } = useLoaded(() =>
    getSearchWords({ userId: useSession().userId, locale: locale.value, restaurantId }),
  )

  // The services keep them, and tell them again next time.
  const isCleared = ref(false)
  async function clearHistory() {
    if (await showModal({ content: t('search.clearTip'), showCancel: true })) isCleared.value = true
  }

  return {
    history: computed(() => (isCleared.value ? [] : (data.value?.historySearchWords ?? []))),
    hot: computed(() => data.value?.hotSearchWords ?? []),
    isKnown: computed(() => state.value !== 'loading'),
    clearHistory,
  }
}
