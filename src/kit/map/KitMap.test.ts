import { DomUtil } from 'leaflet'
import { expect, it, onTestFinished, vi } from 'vitest'
import { createApp, h, nextTick, shallowRef } from 'vue'
import KitMap from './KitMap.vue'
import type { MapView } from './view'

const [width, height] = [375, 700]
const home = { latitude: 1.28, longitude: 103.84 }
const east = (longitude: number) => ({ latitude: 1.28, longitude })

const viewOf = (rider: typeof home): MapView => ({
  centre: rider,
  markers: [
    { id: 1, name: 'Home', ...home },
    { id: 2, name: 'Rider', label: 'On the way', ...rider },
  ].map((marker) => ({ icon: '', colours: ['white', 'black'], ...marker })),
})

/** Opens a map with a rider on the way to a home, in a window as large as a phone. */
function openMap(rider: typeof home, { isStill = false } = {}) {
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(width)
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(height)
  const place = document.body.appendChild(document.createElement('div'))
  const view = shallowRef(viewOf(rider))
  const map = shallowRef<{ showAll: () => void }>()
  const app = createApp(() => h(KitMap, { view: view.value, tiles: { address: '{z}/{x}/{y}' }, isStill, ref: map }))
  app.mount(place)
  onTestFinished(() => app.unmount())

  const at = (element: Element) => DomUtil.getPosition(element as HTMLElement)
  return {
    place,
    showAll: () => map.value!.showAll(),
    ride(to: typeof home) {
      view.value = viewOf(to)
      return nextTick()
    },
    drag(x: number) {
      const pane = place.querySelector('.leaflet-map-pane')!
      for (const [type, clientX] of [
        ['mousedown', 0],
        ['mousemove', x],
        ['mouseup', x],
      ] as const) {
        pane.dispatchEvent(new MouseEvent(type, { bubbles: true, button: 1, clientX, clientY: 0 }))
      }
    },
    /** The distance of both markers from the left edge. */
    positions: () =>
      [...place.querySelectorAll('.leaflet-marker-icon')].map((marker) =>
        Math.round(at(marker).add(at(place.querySelector('.leaflet-map-pane')!)).x),
      ),
  }
}

it('the map shows everybody, however far they are from each other', async () => {
  const { place, ride, positions } = openMap(east(103.85))
  for (const longitude of [103.841, 103.87, 104.2, 103.85]) {
    await ride(east(longitude))
    expect(place.textContent).toBe('On the way')
    const [house, rider] = positions()
    expect(house).toBeGreaterThan(20)
    expect(rider! - house!).toBeGreaterThan(20)
    expect(rider).toBeLessThan(width - 100)
  }
})

it('a still map shows everybody as large as its width allows', () => {
  const [house, rider] = openMap(east(103.8572), { isStill: true }).positions()
  expect(house).toBeGreaterThan(20)
  expect(rider! - house!).toBeGreaterThan(width / 2)
  expect(rider).toBeLessThan(width - 90)
})

it('a map that the user has moved stays there until they want to see everybody', async () => {
  const { drag, ride, positions, showAll } = openMap(east(103.86))
  const [before] = positions()
  drag(300)
  await ride(east(103.9))
  expect(positions()[0]).toBe(before! + 300)
  expect(positions()[1]).toBeGreaterThan(width)
  showAll()
  expect(positions()[1]).toBeLessThan(width)
})
