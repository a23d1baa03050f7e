import { computed, ref, watch } from 'vue'
import { mapReply } from '@/app/services/http'
import { useLoaded } from '@/components/list/useLoaded'
import { pause } from '@/kit/timing'
import { searchGoods, type MallGoods } from '../services'

/** The services are asked when the user hasn't typed for this long, in ms. */
const TYPING_PAUSE = 300

const namesOf = ({ goodsName, goodsNameEn }: MallGoods) => `${goodsName} ${goodsNameEn}`.toLowerCase()

/** Finds a shop's goods: at once among those that are loaded, and a moment later among all. */
export function useGoodsSearch(shopId: number, loaded: () => MallGoods[]) {
  const typed = ref('')
  const word = computed(() => typed.value.trim())
  const { data, lastTry, load } = useLoaded(
    async () => {
      const keyword = word.value
      return mapReply(await searchGoods({ shopId, keyword }), (goods) => ({ keyword, goods: goods ?? [] }))
    },
    { immediate: false, after: () => pause(TYPING_PAUSE), isExtra: true },
  )
  watch(word, () => {
    if (word.value) void load()
  })

  const isAnswered = computed(() => data.value?.keyword === word.value)
  return {
    typed,
    /** Missing while the user searches for nothing. */
    found: computed(() => {
      if (!word.value) return
      if (isAnswered.value) return data.value!.goods
      return loaded().filter((goods) => namesOf(goods).includes(word.value.toLowerCase()))
    }),
    state: computed(() => (isAnswered.value ? 'done' : lastTry.value)),
    retry: load,
  }
}
