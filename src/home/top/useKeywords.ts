import { computed, ref } from 'vue'
import { mapReply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { useTicks } from '@/components/page/useTicks'
import { isText } from '@/kit/device/storage'
import { locale } from '@/locale'
import { useCityData } from '../city'
import { getKeywords } from '../services'

/** Popular words to search for in the city. `word` changes every few seconds. */
export function useKeywords() {
  const { data: keywords } = useCityData(
    'keywords',
    async () => {
      const reply = await getKeywords({ userId: useSession().userId, locale: locale.value })
      return mapReply(reply, (data) => data?.keywords ?? '')
    },
    isText,
    { isExtra: true },
  )
  const words = computed(() => keywords.value?.split(';').filter(Boolean) ?? [])
  const index = ref(0)
  useTicks(() => {
    index.value++
  }, 6000)
  const word = computed(() => words.value[index.value % words.value.length])

  return { keywords, word }
}
