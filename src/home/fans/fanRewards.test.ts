import { expect, it, vi } from 'vitest'
import type { Fault } from '#demo/server/faults'
import { startApp } from '../../../tests/startApp'

async function openFanRewards(...faults: [string, Fault][]) {
  const saved = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => undefined)
  const app = await startApp()
  for (const fault of faults) app.demo.faults.set(...fault)
  const { usePlace } = await import('@/app/place')
  usePlace().countryCode = 'SG'
  const { fanRewardsPage } = await import('../routes')
  void app.open(fanRewardsPage)
  return { ...app, saved }
}

it("saves a group's code if the user agrees", async () => {
  const { press, saved, screen } = await openFanRewards()
  await screen.findByText('- New deals every Friday -')
  await press('Save to album')
  await press('No')
  expect(saved).not.toHaveBeenCalled()

  await press('Save to album')
  await press('Yes')
  await screen.findByText(/is in your album/)
  expect(saved.mock.contexts).toMatchObject([{ download: 'WeChat group.webp', href: expect.stringMatching(/^blob:/) }])
})

it("says so if the code's picture can't be loaded", async () => {
  const { demo, press, saved, screen } = await openFanRewards()
  const code = await screen.findByAltText<HTMLImageElement>('WeChat group')
  demo.faults.set(new URL(code.src).pathname, { kind: 'garble' })
  await press('Save to album')
  await press('Yes')
  await screen.findByText('Save failed, please try again')
  expect(saved).not.toHaveBeenCalled()
})

it('can load again after a refusal', async () => {
  const { press, screen } = await openFanRewards(['socialContact', { kind: 'refuse', times: 1 }])
  await screen.findByText('Something went wrong')
  await press('Refresh')
  await screen.findByText('WeChat group')
})

it('shows that it is loading', async () => {
  const { screen } = await openFanRewards(['socialContact', { kind: 'never' }])
  await screen.findByRole('status', { name: 'Please wait...' })
})
