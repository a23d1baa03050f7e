import { computed, reactive, ref, toRef } from 'vue'
import { useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import { showToast } from '@/kit/dialogs'
import { keepForReload } from '@/kit/pages'
import { trackAction } from '../campaignReports'
import { getCardTemplates, saveCard } from './services'

/** The card that the user makes: one of the operator's pictures, and a wish on it. */
export function useGreetingCard() {
  const { data: templates, state, load } = useLoaded(() => getCardTemplates({ type: 'moon festival' }))
  const wishes = computed(() => templates.value?.word.map(({ wordContent }) => wordContent) ?? [])

  /** The picture in front, by its position, and the wish, if it isn't the first one. */
  const chosen = reactive<{ front: number; wish?: string }>({ front: 0 })
  keepForReload(chosen, ({ front }) => Number.isInteger(front))
  const theme = computed(() => templates.value?.image[chosen.front]?.cardImage ?? '')
  const wish = computed({
    get: () => chosen.wish ?? wishes.value[0] ?? '',
    set: (wish) => {
      chosen.wish = wish
    },
  })

  const isDone = ref(false)
  async function finish() {
    trackAction('makeCardDone')
    const reply = await saveCard({ userId: useSession().userId, image: theme.value, content: wish.value })
    isDone.value = reply.ok
    if (reply.ok && reply.message) showToast(reply.message)
  }

  return { templates, state, load, wishes, front: toRef(chosen, 'front'), theme, wish, isDone, finish }
}
