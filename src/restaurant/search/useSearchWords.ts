import { computed, ref } from 'vue'
import { mapReply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import { showModal } from '@/kit/dialogs'
import { locale, t } from '@/locale'
import { getSearchWords } from './services'

/** A list without words may come as an empty text. */
const notBlank = (words?: string[]) => (words || []).filter((word) => word.trim())

/** Suggested words: the user's earlier ones, and popular ones. */
export function useSearchWords(restaurantId?: number) {
  const { data, state } = useLoaded(async () => {
    const reply = await getSearchWords({ userId: useSession().userId, locale: locale.value, restaurantId })
    return mapReply(reply, (words) => words ?? {})
  })

  // The services can't delete the words, so they are back the next time.
  const isCleared = ref(false)
  async function clearHistory() {
    if (await showModal({ content: t('search.clearTip'), showCancel: true })) isCleared.value = true
  }

  return {
    history: computed(() => (isCleared.value ? [] : notBlank(data.value?.historySearchWords))),
    hot: computed(() => notBlank(data.value?.hotSearchWords)),
    state,
    clearHistory,
  }
}
