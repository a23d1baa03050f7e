import { bounds, divIcon, latLng, map as createMap, marker, tileLayer, type Marker } from 'leaflet'
import 'leaflet/dist/leaflet.css'
import type { Position } from '@/kit/device/position'
import { glide } from './glide'
import type { MapMarker, MapTiles, MapView } from './view'

const CLOSEST = 16
const FARTHEST = 9
/** When a tile that didn't load is fetched again, in milliseconds. */
const NEXT_TRY = 10_000

/** The pixels that a marker needs around its place. */
const sizeOf = ({ label, labelBelow }: MapMarker) => ({
  aside: label ? 100 : 26,
  above: label && !labelBelow ? 110 : 56,
  below: label && labelBelow ? 60 : 0,
})

const toLatLng = ({ latitude, longitude }: Position) => latLng(latitude, longitude)

export function openMap(box: HTMLElement, { address, attribution }: MapTiles, isStill: boolean) {
  const moves = !isStill
  const map = createMap(box, {
    zoomControl: false,
    dragging: moves,
    touchZoom: moves,
    scrollWheelZoom: moves,
    doubleClickZoom: moves,
    keyboard: moves,
  })
  map.attributionControl.setPrefix(false)
  tileLayer(address, { attribution: attribution?.replaceAll('<a ', '<a target="_blank" '), maxZoom: 19 })
    .on('tileerror', ({ tile: { src }, tile }) =>
      setTimeout(() => {
        tile.src = src
      }, NEXT_TRY),
    )
    .addTo(map)

  let isZooming = false
  map.on('zoomanim zoomend', ({ type }) => {
    isZooming = type === 'zoomanim'
  })
  /** Leaflet fails when its map is removed during a zoom. */
  const close = () => void (isZooming ? map.once('moveend', () => map.remove()) : map.remove())

  const placed = new Map<MapMarker['id'], { element: HTMLElement; marker: Marker }>()
  /** Where the map was set last, other than by the user. */
  let lastSet: { centre: ReturnType<typeof toLatLng>; zoom: number } | undefined

  const isMovedFrom = ({ centre, zoom }: NonNullable<typeof lastSet>) =>
    map.getZoom() !== zoom || map.latLngToContainerPoint(centre).distanceTo(map.getSize().divideBy(2)) > 2

  /** The closest frame with room for all markers. Its middle is the view's centre, or on a still map that of all markers. */
  function frameFor({ centre, markers }: MapView) {
    const half = map.getSize().divideBy(2)
    for (let zoom = CLOSEST; ; zoom--) {
      const centrePoint = map.project(toLatLng(centre), zoom)
      const room = bounds([
        centrePoint,
        ...markers.flatMap((marker) => {
          const point = map.project(toLatLng(marker), zoom)
          const { aside, above, below } = sizeOf(marker)
          return [point.subtract([aside, above]), point.add([aside, below])]
        }),
      ])
      const middle = isStill ? room.getCenter() : centrePoint
      const frame = bounds([middle.subtract(half), middle.add(half)])
      if (zoom === FARTHEST || frame.contains(room)) return { centre: map.unproject(middle, zoom), zoom }
    }
  }

  function showAll(view: MapView) {
    lastSet = frameFor(view)
    map.setView(lastSet.centre, lastSet.zoom)
  }

  function addPlace(shown: MapMarker) {
    const element = document.createElement('div')
    const icon = divIcon({ html: element, className: '', iconSize: [0, 0] })
    const added = { element, marker: marker(toLatLng(shown), { icon, interactive: false, keyboard: false }).addTo(map) }
    placed.set(shown.id, added)
    return added
  }

  /** Puts a marker in its place, and answers its element. Later ones in the list cover earlier ones. */
  function place(shown: MapMarker, index: number) {
    const existing = placed.get(shown.id)
    if (existing) glide(existing.element, () => existing.marker.setLatLng(toLatLng(shown)))
    const { element, marker } = existing ?? addPlace(shown)
    marker.setZIndexOffset(index * 10_000)
    return element
  }

  function show(view: MapView) {
    if (!lastSet) showAll(view)
    const elements = view.markers.map(place)
    for (const [id, { marker }] of placed) {
      if (view.markers.some((one) => one.id === id)) continue
      marker.remove()
      placed.delete(id)
    }
    const isAllInSight = view.markers.every((marker) => map.getBounds().contains(toLatLng(marker)))
    if (!isMovedFrom(lastSet!) && !(isAllInSight && frameFor(view).zoom === lastSet!.zoom)) showAll(view)
    return elements
  }

  return { show, showAll, close }
}
