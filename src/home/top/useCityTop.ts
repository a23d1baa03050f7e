import { storeToRefs } from 'pinia'
import { computed, ref, watch } from 'vue'
import { usePlace } from '@/app/place'
import { platform } from '@/kit/device/phone'
import { locale } from '@/locale'
import { acceptedList, listIn, onRound, useCityData } from '../city'
import { getBanners, getCampaign, getCategoryIcons, getFestivalCards, type HomeCategoryIcon } from '../services'

/** What stands above the sections. It comes all at once, so that nothing there moves under the finger. */
export function useCityTop() {
  const banners = useCityData('banner', async () =>
    acceptedList(await getBanners({ locale: locale.value, platform: platform() })))

  // Both rows of icons come in one answer.
  let asked: ReturnType<typeof askIcons>
  const icons = useCityData('icons', async () => (await (asked = askIcons()))?.one)
  const smallIcons = useCityData('twoicons', async () => (await asked)?.two)

  const festivalCards = useCityData('festival', async () => listIn(await getFestivalCards()))
  const campaign = useCityData('campaign', async () => {
    const reply = await getCampaign({ type: 'page_11' })
    return acceptedList(reply.ok ? { ...reply, data: reply.data?.list } : reply)
  })

  const parts = [banners, icons, smallIcons, festivalCards, campaign]
  const isReady = ref(false)
  const show = () => { isReady.value = true }
  watch(storeToRefs(usePlace()).cityKey, () => {
    isReady.value = parts.some(({ data }) => data.value)
  }, { immediate: true, flush: 'sync' })
  watch(() => parts.every(({ isAnswered }) => isAnswered.value), (all) => { if (all) show() })
  onRound(async () => { setTimeout(show, 1000) })

  /** Others don't wait for it any longer, but its place is kept. */
  const isLate = ({ data, isAnswered }: typeof banners | typeof icons) => computed(() => !data.value && !isAnswered.value)

  return {
    isReady,
    banners: banners.data,
    bannersAreLate: isLate(banners),
    icons: icons.data,
    iconsAreLate: isLate(icons),
    smallIcons: smallIcons.data,
    festivalCards: festivalCards.data,
    campaignMain: computed(() => campaign.data.value?.findLast(({ adCode }) => adCode === '1')),
    campaignMore: computed(() => campaign.data.value?.filter(({ adCode }) => adCode !== '1')),
  }
}

/** Where the answer holds no icon at all, the known ones stay. */
async function askIcons() {
  const reply = await getCategoryIcons()
  if (!reply.ok) return
  const { levelOneCategoryList: one, levelTwoCategoryList: two } = reply.data ?? {}
  const shown = (icons?: HomeCategoryIcon[] | null) => icons?.filter(({ status }) => status === 'A') ?? []
  return one?.length || two?.length ? { one: shown(one), two: shown(two) } : undefined
}
