import { expect, it, vi } from 'vitest'
import { startApp } from '../../../tests/startApp'

it('the distance of the rider is up to date, though the map service is rarely asked', async () => {
  const { demo } = await startApp()
  const start = Date.now()
  const clock = vi.spyOn(Date, 'now')
  const home = { latitude: 1.2816, longitude: 103.8446 }
  const restaurant = { latitude: 1.31, longitude: 103.85 }
  const ask = async (minutes: number, latitude: number, ...goals: (typeof home)[]) => {
    clock.mockReturnValue(start + minutes * 60_000)
    const ride = { stops: [{ latitude, longitude: 103.8446 }, ...goals], isToRestaurant: goals[0] !== home }
    const { measureRide, describeRide } = await import('./riderDistance')
    await measureRide(ride)
    return describeRide(ride).replaceAll('\u00A0', ' ')
  }
  const questions = () => demo.calls.filter(({ path }) => path.endsWith('distancematrix/json')).length

  expect(await ask(0, 1.33, restaurant, home)).toBe('The rider is 3.0 km from the restaurant, about 12 min')
  expect(await ask(2, 1.3016, home)).toBe('The rider is 2.9 km from you, about 12 min')
  await startApp({ demo })
  expect(await ask(4, 1.2916, home)).toBe('The rider is 1.4 km from you, about 6 min')
  expect(await ask(4, 1.2916, { ...restaurant, latitude: 1.32 }, home)).toBe(
    'The rider is on the way to the restaurant',
  )
  expect(await ask(4, 1.34, home)).toBe('The rider is on the way to you')
  expect(questions()).toBe(1)
  demo.faults.set('distancematrix/json', { kind: 'drop' })
  expect(await ask(6, 1.2916, home)).toBe('The rider is 1.4 km from you, about 6 min')
  expect(questions()).toBe(2)
  // The phone's clock was wrong, and is right again.
  await ask(-600, 1.2916, home)
  expect(questions()).toBe(3)
})
