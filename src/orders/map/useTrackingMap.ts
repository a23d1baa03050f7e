/*
 * Turns an order into what the map component draws. The order goes through `trackingMap`, whose
 * result feeds everything else: its ride is measured and put into words, and its markers are
 * joined with icons, colours and names. All of it is computed from the `order` getter, so a newer
 * order changes the view without further calls. While the getter gives no order, both results are
 * undefined.
 */
import { computed, watch } from 'vue'
import { bowlIcon, homeIcon, scooterIcon } from '@/kit/icons'
import type { MapMarker, MapView } from '@/kit/map/view'
import { t } from '@/locale'
import type { TrackedOrder } from '../routes'
import { describeRide, measureRide } from './riderDistance'
import { trackingMap, type Marker } from './trackingMap'

/** The map of an order, and in words how far its rider is. */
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
  const riderDistance = computed(() => map.value?.ride && describeRide(map.value.ride))

  const appearances = computed(
    () =>
      ({
        user: { icon: homeIcon, colours: ['white', 'var(--ink)'], name: t('odetail.address') },
        rider: {
          icon: scooterIcon,
          colours: ['var(--ink)', 'var(--brand)'],
          name: t('trackingMap.rider'),
          label: riderDistance.value,
        },
        restaurant: { icon: bowlIcon, colours: ['white', 'var(--price)'], name: '', labelBelow: true },
      }) satisfies Record<Marker['who'], Partial<MapMarker>>,
  )
  // The marker's own fields are spread last and win over the general appearance, which is how a
  // restaurant gets its name in place of the empty one. `who` only selects the appearance and is
  // left out of the result.
  const view = computed(
    (): MapView | undefined =>
      map.value && {
        centre: map.value.centre,
        markers: map.value.markers.map(({ who, ...marker }) => ({ ...appearances.value[who], ...marker })),
      },
  )
  return { view, riderDistance }
}
