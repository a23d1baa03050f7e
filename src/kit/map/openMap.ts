import { divIcon, latLng, latLngBounds, map as createMap, marker, point, tileLayer, type Marker } from 'leaflet'
import 'leaflet/dist/leaflet.css'
import type { Position } from '../device/position'
import { glide } from './glide'
import type { MapMarker, MapTiles, MapView } from './view'

const CLOSEST = 17
/** What markers and their labels take at the edges. */
const edges = point(140, 140)

const at = ({ latitude, longitude }: Position) => latLng(latitude, longitude)

/** Reaches from the middle as far to one side as to the other, so that everybody has room. */
function boundsOf({ centre, markers }: MapView) {
  const across = ({ latitude, longitude }: Position) =>
    latLng(2 * centre.latitude - latitude, 2 * centre.longitude - longitude)
  return latLngBounds([centre, ...markers].flatMap((one) => [at(one), across(one)]))
}

/** Lays a map into a box. It keeps everybody in sight until its user moves it; a still one can't be moved. */
export function openMap(box: HTMLElement, { address, attribution }: MapTiles, isStill: boolean) {
  const moves = !isStill
  const map = createMap(box, {
    zoomControl: false, dragging: moves, touchZoom: moves, scrollWheelZoom: moves, doubleClickZoom: moves, keyboard: moves,
  })
  map.attributionControl.setPrefix(false)
  tileLayer(address, { attribution, maxZoom: 19 }).addTo(map)

  const places = new Map<MapMarker['id'], { element: HTMLElement; marker: Marker }>()
  let view: MapView | undefined
  let seen = { centre: latLng(0, 0), zoom: 0 }

  const zoomFor = (view: MapView) => Math.min(map.getBoundsZoom(boundsOf(view), false, edges), CLOSEST)
  const isMoved = () => map.getZoom() !== seen.zoom
    || map.latLngToContainerPoint(seen.centre).distanceTo(map.getSize().divideBy(2)) > 2

  function showAll() {
    if (!view) return
    seen = { centre: at(view.centre), zoom: zoomFor(view) }
    map.setView(seen.centre, seen.zoom)
  }

  /** The element that stands where a marker is. */
  function place(shown: MapMarker) {
    const known = places.get(shown.id)
    if (known) {
      glide(known.element, () => known.marker.setLatLng(at(shown)))
      return known.element
    }
    const element = document.createElement('div')
    const icon = divIcon({ html: element, className: '', iconSize: [0, 0] })
    places.set(shown.id, { element, marker: marker(at(shown), { icon, interactive: false, keyboard: false }).addTo(map) })
    return element
  }

  return {
    showAll,
    close: () => map.remove(),
    /** Answers the elements that markers are drawn in. */
    show(next: MapView) {
      const isFirst = !view
      view = next
      if (isFirst) showAll()
      const elements = view.markers.map(place)
      for (const [id, { marker }] of places) {
        if (view.markers.some((one) => one.id === id)) continue
        marker.remove()
        places.delete(id)
      }
      const isAllInSight = () => elements.length === 0 || map.getBounds().contains(latLngBounds(next.markers.map(at)))
      if (!isMoved() && (zoomFor(view) !== seen.zoom || !isAllInSight())) showAll()
      return elements
    },
  }
}
