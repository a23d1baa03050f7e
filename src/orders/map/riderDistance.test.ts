import { expect, it, vi } from 'vitest'
import { startApp } from '../../../tests/startApp'

it('tells how far the rider still is, however seldom the map service may be asked', async () => {
  const { demo } = await startApp()
  const { measureRide, riderNews } = await import('./riderDistance')
  const start = Date.now()
  const clock = vi.spyOn(Date, 'now')
  const home = { latitude: 1.2816, longitude: 103.8446 }
  const restaurant = { latitude: 1.31, longitude: 103.85 }
  const ask = async (minutes: number, latitude: number, to = home) => {
    clock.mockReturnValue(start + minutes * 60_000)
    const ride = { from: { latitude, longitude: 103.8446 }, to, isToRestaurant: to === restaurant }
    await measureRide(ride)
    return riderNews(ride).replaceAll('\u00A0', ' ')
  }
  const questions = () => demo.calls.filter(({ path }) => path.endsWith('distancematrix/json')).length

  expect(await ask(0, 1.3016)).toBe('The rider is 2.9 km from you, about 12 min')
  expect(await ask(2, 1.2916)).toBe('The rider is 1.4 km from you, about 6 min')
  expect(await ask(4, 1.3, restaurant)).toBe('The rider is on the way to the restaurant')
  expect(questions()).toBe(1)
  expect(await ask(6, 1.3, restaurant)).toMatch(/^The rider is 1\.\d km from the restaurant/)
  demo.faults.set('distancematrix/json', { kind: 'drop' })
  expect(await ask(12, 1.2916)).toBe('The rider is on the way to you')
})
