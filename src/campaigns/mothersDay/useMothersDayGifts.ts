import { computed, ref } from 'vue'
import { findCountry } from '@/app/place'
import { useLoaded } from '@/components/list/useLoaded'
import { t } from '@/locale'
import { getMothersDayGoods } from './services'

/** The shop of the campaign. It is in Singapore. */
const SHOP = 100_083

export function countryName(code: string) {
  const country = findCountry(code)
  return country ? t(country.nameKey) : code
}

/** The countries that gifts are sent to, each with its gifts, and the one that the user has chosen. */
export function useMothersDayGifts() {
  const { data: areas, state, load } = useLoaded(() => getMothersDayGoods({ shopId: SHOP, area: '' }))
  const chosen = ref('')
  const area = computed(() => areas.value?.find(({ area }) => area === chosen.value) ?? areas.value?.[0])
  return { areas, area, chosen, state, load }
}
