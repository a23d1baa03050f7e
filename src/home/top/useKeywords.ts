import { computed, ref } from 'vue'
import { mapReply } from '@/app/http'
import { useSession } from '@/app/session'
import { locale } from '@/locale'
import { useCityData } from '../city'
import { getKeywords } from '../services'
import { useTicks } from './useTicks'

/** What people search for in the city. One word after the other has its turn. */
export function useKeywords() {
  const { data: keywords } = useCityData('keywords', async () => {
    const reply = await getKeywords({ userId: useSession().userId, locale: locale.value })
    return mapReply(reply, (data) => data?.keywords ?? '')
  })
  const words = computed(() => keywords.value?.split(';').filter(Boolean) ?? [])
  const turn = ref(0)
  useTicks(() => { turn.value++ }, 6000)
  const word = computed(() => words.value[turn.value % words.value.length])

  return { keywords, word }
}
