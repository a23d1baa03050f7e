import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { createDemo } from '#demo/createDemo'
import { startApp } from '../../../tests/startApp'

const times = [
  '2024-05-05 19:05',
  '2024-05-06 18:00-18:30',
  '2024-05-07 12:00',
  '2024-05-13 18:00',
  'As soon as possible',
]
const later = ['Mon, 13 May 18:00', 'As soon as possible']

test('the day of an order is named by the clocks of its country, and anew after midnight', async () => {
  const now = '2024-05-06T12:20+08:00'
  vi.setSystemTime(now)
  const { screen, show } = await startApp({ demo: createDemo({ now }) })
  const { plannedTime } = await import('./plannedTime')
  show(() => times.map((time) => h('time', plannedTime(time))))
  const shown = () => screen.queryAllByRole('time').map(({ textContent }) => textContent)
  await vi.waitFor(() => expect(shown()).toEqual(['Yesterday 19:05', '18:00–18:30', 'Tomorrow 12:00', ...later]))

  vi.setSystemTime('2024-05-07T00:10+08:00')
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.waitFor(() => expect(shown()).toEqual(['Sun, 5 May 19:05', 'Yesterday 18:00–18:30', '12:00', ...later]))
})
