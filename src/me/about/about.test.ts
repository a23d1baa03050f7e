import { expect, it, vi } from 'vitest'
import { phoneAt, startApp } from '../../../tests/startApp'

const allowLocation = (state: PermissionState) =>
  vi.spyOn(navigator, 'permissions', 'get').mockReturnValue({ query: async () => ({ state }) } as unknown as Permissions)

it('who blocks his location is told how to allow it, and begins anew at home when he comes back from there', async () => {
  allowLocation('denied')
  phoneAt()
  const { demo, press, screen } = await startApp({ at: 'pages/getuserinfo/index' })
  await screen.findByText(/Your location is blocked/)
  await press('Allow location')
  const launches = () => demo.calls.filter(({ path }) => path.endsWith('systemconfig/list')).length
  const before = launches()

  allowLocation('granted')
  phoneAt(1.2816, 103.8441)
  const hidden = vi.spyOn(document, 'hidden', 'get')
  for (const isAway of [true, false]) {
    hidden.mockReturnValue(isAway)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
  expect(launches()).toBe(before + 1)
})

it('offers to talk about local life only while there is somebody to talk to', async () => {
  const { demo, open, press, screen } = await startApp()
  const { localLifePage } = await import('../routes')
  demo.faults.set('helpcenter/questions/get', { kind: 'drop', times: 1 })
  void open(localLifePage)
  await screen.findByText(/fingerprints/)
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))
  expect(screen.queryByRole('button', { name: 'Contact Us' })).toBeNull()
  await press('Back')
  void open(localLifePage)
  await screen.findByRole('button', { name: 'Contact Us' })
})
