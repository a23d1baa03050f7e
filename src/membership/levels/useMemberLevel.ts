import { computed } from 'vue'
import { onNews } from '@/app/news'
import { loadUserPoints, useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'

/** The user's level, asked again whenever the page comes back. Visitors are asked to sign in. */
export function useMemberLevel() {
  const session = useSession()
  const { state, load } = useLoaded(
    async () => {
      await loadUserPoints()
      return { ok: session.vipInfo !== undefined, data: true as const }
    },
    { after: 'signIn', onReturn: true },
  )
  onNews(load)
  return { level: computed(() => session.vipInfo), state, load }
}
