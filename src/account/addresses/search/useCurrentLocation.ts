import { computed } from 'vue'
import { locate, usePlace } from '@/app/place'
import { useLoaded } from '@/components/list/useLoaded'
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
      const found = await locate({ fresh: true })
      return found ? { ok: true, data: found } : { ok: false }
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
