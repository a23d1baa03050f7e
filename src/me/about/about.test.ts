import { expect, it, vi } from 'vitest'
import { phoneAt, startApp } from '../../../tests/startApp'

const tell = (status: EventTarget) => status.dispatchEvent(new Event('change'))

function comeBack(status: EventTarget) {
  const hidden = vi.spyOn(document, 'hidden', 'get')
  for (const isAway of [true, false]) {
    hidden.mockReturnValue(isAway)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  tell(status)
}

it.each([
  ['at once', tell],
  ['when he comes back from there', comeBack],
])('who blocks his location is told how to allow it, and begins anew at home %s', async (_, allow) => {
  const status = Object.assign(new EventTarget(), { state: 'denied' })
  vi.spyOn(navigator, 'permissions', 'get').mockReturnValue({ query: async () => status } as unknown as Permissions)
  phoneAt()
  const { demo, press, screen } = await startApp({ at: 'pages/getuserinfo/index' })
  await screen.findByText(/Your location is blocked/)
  await press('Allow location')
  const launches = () => demo.calls.filter(({ path }) => path.endsWith('systemconfig/list')).length
  const before = launches()

  status.state = 'granted'
  phoneAt(1.2816, 103.8441)
  allow(status)
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
  expect(launches()).toBe(before + 1)
})

it.each(['', 'example.com/help', 'javascript:parent.stop()'])('"%s" is no address of a help desk', async (url) => {
  const { demo, open, screen } = await startApp()
  const { customerServicePage } = await import('../routes')
  demo.fetch = async () => Response.json({ code: 1, data: { url } })
  void open(customerServicePage)
  await screen.findByText('Loading failed')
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
