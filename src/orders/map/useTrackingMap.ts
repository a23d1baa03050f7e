import { computed, watch } from 'vue'
import { bowlIcon, homeIcon, scooterIcon } from '@/kit/icons'
import type { MapMarker, MapView } from '@/kit/map/view'
import { t } from '@/locale'
import type { TrackedOrder } from '../routes'
import { measureRide, riderNews } from './riderDistance'
import { trackingMap, type Marker } from './trackingMap'

/** The map of an order, with news of its rider. */
export function useTrackingMap(order: () => TrackedOrder | undefined) {
  const map = computed(() => {
    const tracked = order()
    return tracked && trackingMap(tracked)
  })
  watch(
    () => map.value?.ride,
    (ride) => {
      if (ride) void measureRide(ride)
    },
    { immediate: true },
  )
  const news = computed(() => map.value?.ride && riderNews(map.value.ride))

  const looks = computed(
    () =>
      ({
        user: { icon: homeIcon, colours: ['white', 'var(--ink)'], name: t('odetail.address') },
        rider: {
          icon: scooterIcon,
          colours: ['var(--ink)', 'var(--brand)'],
          name: t('trackingMap.rider'),
          label: news.value,
        },
        restaurant: { icon: bowlIcon, colours: ['white', 'var(--price)'], name: '', labelBelow: true },
      }) satisfies Record<Marker['who'], Partial<MapMarker>>,
  )
  const view = computed(
    (): MapView | undefined =>
      map.value && {
        centre: map.value.centre,
        markers: map.value.markers.map(({ who, ...marker }) => ({ ...looks.value[who], ...marker })),
      },
  )
  return { view, news }
}
