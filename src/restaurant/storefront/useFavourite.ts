/*
 * Joins the saved state of a favourite with what the user does on the page. The answer is loaded
 * for the signed-in user and again when the user changes. A change goes through `toggle`, which
 * gets the writable state and `save`, whose result tells whether the services accepted it.
 */
import { computed, ref, watch } from 'vue'
import { toggle } from '@/app/services/toggle'
import { useSession } from '@/app/session'
import { asUser } from '@/app/session/asUser'
import { useLoaded } from '@/components/list/useLoaded'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { getFavourite, saveFavourite } from '../services'

/** Whether a restaurant is one of the user's favourites. Visitors sign in first. */
export function useFavourite(restaurantId: number) {
  const session = useSession()
  // A visitor has no favourites to ask for, so no request is sent.
  const { data, load } = useLoaded(
    async () => (session.isSignedIn ? getFavourite({ restaurantId, userId: session.userId }) : { ok: false }),
    { isExtra: true },
  )
  watch(() => session.userId, load)

  /** The user's choice on this page. It outweighs any answer. */
  const chosen = ref<boolean>()
  // `??` and not `||`: a choice of `false` has to outweigh an answer of "Y", or a removed
  // favourite would still look saved.
  const isFavourite = computed({
    get: () => chosen.value ?? data.value?.isFavorite === 'Y',
    set: (isFavourite) => {
      chosen.value = isFavourite
    },
  })

  async function save(isFavourite: boolean) {
    const saved = await asUser(async () => {
      const { ok } = await saveFavourite(
        { restaurantId, userId: session.userId, isFavorite: isFavourite ? 'Y' : 'N' },
        { otherwise: 'tips.requestFailed' },
      )
      return ok || undefined
    })
    if (saved) showToast(t(isFavourite ? 'Collection.shoucan' : 'Collection.cancel'), { icon: 'success' })
    return Boolean(saved)
  }
  return { isFavourite, change: () => toggle(isFavourite, save) }
}
