/*
 * Checks the pages about location, customer service and local life in the running app. Each test
 * replaces what the page depends on, such as the browser's permission, an answer or a setting, and
 * then looks at what the user can read or press.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { returnToApp } from '../../../tests/returnToApp'
import { phoneAt, startApp } from '../../../tests/startApp'

const announceChange = (status: EventTarget) => status.dispatchEvent(new Event('change'))

/**
 * Here the app gets two signs of the same change, first the return and then the event.
 */
function allowInSettings(status: EventTarget) {
  returnToApp()
  announceChange(status)
}

it.each([
  ['at once', announceChange],
  ['when the user returns from the settings', allowInSettings],
])('a user who blocks the location reads how to allow it, and the app restarts at home %s', async (_, allow) => {
  // The test keeps this object and later changes its `state`, so the app sees the new value on the
  // status it already has.
  const status = Object.assign(new EventTarget(), { state: 'denied' })
  vi.spyOn(navigator, 'permissions', 'get').mockReturnValue({ query: async () => status } as unknown as Permissions)
  phoneAt()
  const { demo, press, screen } = await startApp({ at: 'pages/getuserinfo/index' })
  await screen.findByText(/Your location is blocked/)
  await press('Allow location')
  // The app asks for this list when it launches, so the number of these calls tells how often it
  // has started.
  const launches = () => demo.calls.filter(({ path }) => path.endsWith('systemconfig/list')).length
  const oldLaunches = launches()

  status.state = 'granted'
  phoneAt(1.2816, 103.8441)
  allow(status)
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
  // Exactly one more, also when both the return and the event announce the change.
  expect(launches()).toBe(oldLaunches + 1)
})

// `example.com/help` lacks a scheme, and `javascript:` runs code instead of leading to a web page.
it.each([null, { url: '' }, { url: 'example.com/help' }, { url: 'javascript:parent.stop()' }])(
  "the help desk doesn't open with %j",
  async (data) => {
    const { demo, open, screen } = await startApp()
    const { customerServicePage } = await import('../routes')
    // Answers every request from here on, so it is set after the launch, which still needs the
    // demo's own answers.
    demo.fetch = async () => Response.json({ code: 1, data })
    void open(customerServicePage)
    await screen.findByText('Loading failed')
  },
)

it.each([
  [undefined, []],
  ['S$100/S$200', ['Singapore passports: S$100', 'Passports of other countries: S$200']],
])('with the setting "%s", these prices of visas show: %s', async (setting, prices) => {
  vi.stubEnv('VITE_VISA_PRICES', setting)
  // Runs even if the test fails, so the setting can't reach the next one.
  onTestFinished(() => {
    vi.unstubAllEnvs()
  })
  const { screen } = await startApp({ at: 'pages/my-information/localStyle' })
  await screen.findByText(/fingerprints/)
  // The part before the slash is for Singapore passports, the part after it for others. Without a
  // setting no line about passports may appear.
  expect(screen.queryAllByText(/passports/i).map(({ textContent }) => textContent)).toEqual(prices)
})

it('the page about local life offers customer service only while the help centre works', async () => {
  const { demo, open, press, screen } = await startApp()
  const { localLifePage } = await import('../routes')
  demo.faults.set('helpcenter/questions/get', { kind: 'drop', times: 1 })
  void open(localLifePage)
  await screen.findByText(/fingerprints/)
  // A fault that is used up leaves the map, so the request has been made and lost before the
  // button is looked for.
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))
  expect(screen.queryByRole('button', { name: 'Contact Us' })).toBeNull()
  await press('Back')
  void open(localLifePage)
  await screen.findByRole('button', { name: 'Contact Us' })
})
