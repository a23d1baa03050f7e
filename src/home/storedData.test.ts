import { expect, it, vi } from 'vitest'
import { home, startApp } from '../../tests/startApp'

it('home loads even if all its stored data is damaged', async () => {
  const { demo, screen } = await startApp({ at: home })
  await screen.findByText('Popular Dishes')
  await vi.waitFor(() =>
    expect(Object.keys(localStorage).filter((key) => key.startsWith('data-')).length).toBeGreaterThan(15),
  )
  const kept = Object.keys(localStorage).filter((key) => key !== 'locale')
  const complain = vi.spyOn(console, 'error')

  for (const damaged of ['5', '[null]', '{"city":5,"countries":null}', 'nonsense']) {
    for (const key of kept) localStorage.setItem(key, damaged)
    const again = await startApp({ at: home, demo })
    await again.screen.findByText('Popular Dishes')
    expect(again.screen.queryAllByRole('heading', { level: 3 }).length).toBeGreaterThan(0)
  }
  expect(complain).not.toHaveBeenCalled()
})
