import { expect, it, vi } from 'vitest'
import { startApp } from '../../../tests/startApp'

it('tells how far the rider is, every five minutes however often it is asked, and nothing when nobody knows', async () => {
  const { demo } = await startApp()
  const { riderNews } = await import('./riderDistance')
  const start = Date.now()
  const clock = vi.spyOn(Date, 'now')
  const ask = (minutes: number) => {
    clock.mockReturnValue(start + minutes * 60_000)
    return riderNews({ latitude: 1.2816, longitude: 103.8446 }, { latitude: 1.3, longitude: 103.85 }, false)
  }
  expect(await ask(0)).toMatch(/^The rider is [\d.]+ km from you, about \d+ min/)
  expect([await ask(2), await ask(4)]).toEqual(['The rider is on the way to you', 'The rider is on the way to you'])
  expect(await ask(6)).toContain('km')
  demo.faults.set('distancematrix/json', { kind: 'drop' })
  expect(await ask(12)).toBeUndefined()
})
