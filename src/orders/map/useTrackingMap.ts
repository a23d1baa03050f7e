import { computed, ref, watch } from 'vue'
import { bowlIcon, homeIcon, scooterIcon } from '@/kit/icons'
import type { MapMarker, MapView } from '@/kit/map/view'
import { t } from '@/locale'
import type { TrackedOrder } from '../routes'
import { riderNews } from './riderDistance'
import { trackingMap, type Tracked } from './trackingMap'

/** The map of an order, with news of its rider. */
export function useTrackingMap(order: () => TrackedOrder | undefined) {
  const tracking = computed(() => {
    const tracked = order()
    return tracked && trackingMap(tracked)
  })

  const news = ref<string>()
  watch(tracking, async (map) => {
    if (map?.next) news.value = await riderNews(map.centre, map.next, map.next.who === 'restaurant')
  }, { immediate: true })

  const looks = computed(() => ({
    user: { icon: homeIcon, colours: ['white', 'var(--ink)'], name: t('odetail.address') },
    rider: { icon: scooterIcon, colours: ['var(--ink)', 'var(--brand)'], name: t('trackingMap.rider'), label: news.value },
    restaurant: { icon: bowlIcon, colours: ['white', 'var(--price)'], name: '' },
  } satisfies Record<Tracked['who'], Partial<MapMarker>>))
  return computed((): MapView | undefined => tracking.value && {
    centre: tracking.value.centre,
    markers: tracking.value.markers.map(({ who, ...marker }) => ({ ...looks.value[who], ...marker })),
  })
}
