import { computed } from 'vue'
import { usePlace } from '@/app/place'
import { placeAt } from '@/app/place/locate'
import { useLoaded } from '@/components/list/useLoaded'
import { getPosition } from '@/kit/device/position'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'

/** Where the phone is. Until the user has it located again, the app's own place stands in for that. */
export function useCurrentLocation() {
  const place = usePlace()
  const {
    data: located,
    state,
    load,
  } = useLoaded(
    async () => {
      const position = await getPosition({ now: true })
      const found = await placeAt(position, true)
      if (!found) return { ok: false }
      // The services only guess then. The user can still pick that place.
      if (!position) showToast(t('fixed.notLocated'))
      return { ok: true, data: found }
    },
    { immediate: false },
  )
  const here = computed(() => located.value ?? place.$state)

  const hereText = computed(() => {
    if (state.value === 'loading') return t('address.locating')
    if (state.value === 'failed') return t('fixed.notLocated')
    return here.value.address || t(located.value ? 'fixed.unsureWhere' : 'address.unknowAdd')
  })

  function relocate() {
    located.value = undefined
    void load()
  }

  return {
    here,
    hereText,
    isLocating: computed(() => state.value === 'loading'),
    canPickHere: computed(() => ['idle', 'done'].includes(state.value) && Boolean(here.value.countryCode)),
    relocate,
  }
}
