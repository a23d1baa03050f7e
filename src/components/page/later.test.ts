import { expect, it } from 'vitest'
import { startApp } from '../../../tests/startApp'

it('a part whose code failed to load is tried again by itself', async () => {
  const { screen, show } = await startApp()
  const { later } = await import('./later')
  let tries = 0
  show(
    later(async () => {
      if (++tries === 1) throw new Error('No network')
      return { default: { render: () => 'Here it is' } }
    }),
  )
  await screen.findByText('Here it is')
  expect(tries).toBe(2)
})
