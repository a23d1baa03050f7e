import { divIcon, latLng, map as createMap, marker, tileLayer, type Marker } from 'leaflet'
import 'leaflet/dist/leaflet.css'
import type { Position } from '@/kit/device/position'
import { glide } from './glide'
import type { MapMarker, MapTiles, MapView } from './view'

const CLOSEST = 16
const FARTHEST = 9
/** After so long a piece that didn't come is asked for again, in milliseconds. */
const NEXT_TRY = 10_000

/** The pixels that a marker takes around its place. */
const sizeOf = ({ label, labelBelow }: MapMarker) => ({
  aside: label ? 100 : 26,
  above: label && !labelBelow ? 110 : 56,
  below: label && labelBelow ? 60 : 0,
})

const at = ({ latitude, longitude }: Position) => latLng(latitude, longitude)

/** Lays a map into a box. It keeps everybody in sight until its user moves it; a still one can't be moved. */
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
  /** The end of a zoom still needs its map. */
  const close = () => void (isZooming ? map.once('moveend', () => map.remove()) : map.remove())

  const placed = new Map<MapMarker['id'], { element: HTMLElement; marker: Marker }>()
  /** What the map itself went to last. */
  let look: { centre: ReturnType<typeof at>; zoom: number } | undefined

  const isMoved = ({ centre, zoom }: NonNullable<typeof look>) =>
    map.getZoom() !== zoom || map.latLngToContainerPoint(centre).distanceTo(map.getSize().divideBy(2)) > 2

  /** As close as everybody has room around the middle. */
  function zoomFor({ centre, markers }: MapView) {
    const { x: width, y: height } = map.getSize().divideBy(2)
    const hasRoom = (zoom: number) =>
      markers.every((one) => {
        const { x, y } = map.project(at(one), zoom).subtract(map.project(at(centre), zoom))
        const { aside, above, below } = sizeOf(one)
        return aside + Math.abs(x) < width && above - y < height && below + y < height
      })
    let zoom = CLOSEST
    while (zoom > FARTHEST && !hasRoom(zoom)) zoom--
    return zoom
  }

  function showAll(view: MapView) {
    look = { centre: at(view.centre), zoom: zoomFor(view) }
    map.setView(look.centre, look.zoom)
  }

  function addPlace(shown: MapMarker) {
    const element = document.createElement('div')
    const icon = divIcon({ html: element, className: '', iconSize: [0, 0] })
    const added = { element, marker: marker(at(shown), { icon, interactive: false, keyboard: false }).addTo(map) }
    placed.set(shown.id, added)
    return added
  }

  /** The element where a marker is. Those that come later in the list lie above the others. */
  function place(shown: MapMarker, index: number) {
    const known = placed.get(shown.id)
    if (known) glide(known.element, () => known.marker.setLatLng(at(shown)))
    const { element, marker } = known ?? addPlace(shown)
    marker.setZIndexOffset(index * 10_000)
    return element
  }

  function show(view: MapView) {
    if (!look) showAll(view)
    const elements = view.markers.map(place)
    for (const [id, { marker }] of placed) {
      if (view.markers.some((one) => one.id === id)) continue
      marker.remove()
      placed.delete(id)
    }
    const isAllInSight = view.markers.every((one) => map.getBounds().contains(at(one)))
    if (!isMoved(look!) && !(isAllInSight && zoomFor(view) === look!.zoom)) showAll(view)
    return elements
  }

  return { show, showAll, close }
}
