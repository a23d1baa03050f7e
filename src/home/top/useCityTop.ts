import { computed, ref, watch } from 'vue'
import type { AdBanner } from '@/app/ads'
import { usePlace } from '@/app/place'
import { mapReply } from '@/app/services/http'
import { localeAndPlatform } from '@/app/services/localeAndPlatform'
import type { Outcome } from '@/components/list/outcome'
import { eachHas } from '@/kit/device/storage'
import { listOrNone, useCityData } from '../city'
import { getBanners, getCampaign, getCategoryIcons, getFestivalCards, type HomeCategoryIcon } from '../services'

const areAds = eachHas<AdBanner>('adImage')

/** The data for the part above the sections. All of it is shown at once, so that nothing moves while the user taps. */
export function useCityTop() {
  const place = usePlace()
  const banners = useCityData('banner', () => getBanners(localeAndPlatform()), areAds)
  const icons = useCityData({ large: 'icons', small: 'twoicons' }, askForIcons, ({ large, small }) =>
    [large, small].every(eachHas('image')),
  )
  const festivalCards = useCityData('festival', async () => listOrNone(await getFestivalCards()), areAds)
  const campaign = useCityData(
    'campaign',
    async () => mapReply(await getCampaign({ type: 'page_11' }), (data) => data?.list ?? []),
    areAds,
  )

  const parts = [banners, icons, festivalCards, campaign]
  const isReady = ref(false)
  const show = () => {
    isReady.value = true
  }
  watch(
    () => place.cityKey,
    (_, __, onCleanup) => {
      isReady.value = parts.some(({ data }) => data.value)
      const timer = setTimeout(show, 1000)
      onCleanup(() => clearTimeout(timer))
    },
    { immediate: true },
  )
  watch(
    () => parts.every(({ state }) => state.value !== 'loading'),
    (areLoaded) => {
      if (areLoaded) show()
    },
  )

  return {
    isReady,
    banners: banners.data,
    bannersState: banners.state,
    icons: icons.data,
    iconsState: icons.state,
    festivalCards: festivalCards.data,
    campaignMain: computed(() => campaign.data.value?.findLast(({ adCode }) => adCode === '1')),
    campaignMore: computed(() => campaign.data.value?.filter(({ adCode }) => adCode !== '1')),
  }
}

/** Loads both rows of icons. An answer without any icon counts as failed, so that the stored icons stay. */
async function askForIcons(): Promise<Outcome<{ large: HomeCategoryIcon[]; small: HomeCategoryIcon[] }>> {
  const reply = await getCategoryIcons()
  const { levelOneCategoryList: large, levelTwoCategoryList: small } = (reply.ok && reply.data) || {}
  const shown = (icons?: HomeCategoryIcon[] | null) => icons?.filter(({ status }) => status === 'A') ?? []
  return large?.length || small?.length
    ? { ok: true, data: { large: shown(large), small: shown(small) } }
    : { ok: false }
}
