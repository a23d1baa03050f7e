/*
 * Plays the three ways to become a partner in the whole app: a restaurant applies, a rider
 * applies, and an invited rider registers. Each test opens its page through `openPartnerPage`,
 * fills in the form as a user would, and then looks at what reached the demo backend, either in
 * its log or in its recorded calls.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { reloadApp, startApp } from '../../../tests/startApp'

/**
 * Signs in first if there is a `mobile`, then opens the address without waiting for it, so a test
 * has to wait for what it needs on the page. `said` collects the lines that the demo logs.
 */
async function openPartnerPage(at: string, { mobile = '' } = {}) {
  const said: string[] = []
  const demo = createDemo({ log: (line) => said.push(line) })
  const app = await startApp({ demo })
  if (mobile) await app.signIn(mobile)
  void app.openAddress(at)
  return { ...app, demo, said }
}

it('a restaurant applies with a long email address', async () => {
  const { press, said, screen, type } = await openPartnerPage('child/pages/partner/partner')
  await press('Submit')
  await screen.findByText('Please select a country')
  // Without a country, the field of the city opens the list of countries as well.
  await press(/^Please Select/)
  await press('Vietnam')
  await press(/^Please Select/)
  await press('Ho Chi Minh City')
  // Goes back to the country after a city was chosen. Another country clears the city, so "Please
  // Select" is there again for the next step.
  await press('Vietnam')
  await press('Malaysia')
  await press(/^Please Select/)
  await press('Penang')
  await type('Name of contact person', 'Siti')
  await type('Contact number', '124567890')
  await type('Email', 'siti.binti-ahmad+food@penang-noodles.restaurant')
  await type('Merchant name', 'Penang Noodles')
  await press('Submit')
  // The address is the last field to be checked. That it's the one refused shows that the long
  // email address and the rest have passed.
  await screen.findByText('Please fill in the address of the restaurant')
  const address = screen.getByLabelText('Merchant Address')
  address.focus()
  await (await import('@testing-library/user-event')).default.type(address, '1 Beach Street')
  await press('Submit')
  await screen.findByText(/^Thank you for your trust/)
  expect(said).toContain('Penang Noodles in Penang wants to join')
})

it("a rider's application outlasts a reload", async () => {
  const { demo, press, screen, type, user } = await openPartnerPage('child/pages/partner/rider')
  await type('Name', 'Siti')
  await user.type(screen.getByPlaceholderText(/code/i), 'FRIEND7')
  await press(/65/)
  await press(/Malaysia/)
  await type('Contact', '124567890')
  const { button, field, press: pressAgain } = await reloadApp(demo)
  expect(await field('Contact')).toHaveProperty('value', '124567890')
  // The dial code was kept along with the number: +60 of Malaysia, not the +65 that the form
  // starts with.
  await button(/60/)
  await pressAgain('Submit')
  await screen.findByText(/^Thank you for your trust/)
  const application = { driverName: 'Siti', driverContact: '+60124567890', inviteCode: 'FRIEND7' }
  expect(demo.calls.map(({ query }) => query)).toContainEqual(expect.objectContaining(application))
})

it('an invited rider registers with the code that was sent to their phone', async () => {
  const { demo, press, screen, type } = await openPartnerPage('child/pages/partner/registeredRider?userId=10001')
  await type('Mobile Number', '87654321')
  await press('Request OTP')
  // The rejection makes `waitFor` try again until the demo has sent a code.
  const code = await vi.waitFor(() => demo.world.codes.lastTo('87654321') ?? Promise.reject(new Error('No code yet')))
  await type('Password', 'two wheels')
  // Wrong whatever code was sent: "0000" is answered with "1111", any other with "0000".
  await type('OTP', code === '0000' ? '1111' : '0000')
  await press(/^Regist/)
  await screen.findByText("This code isn't right")
  await type('OTP', code)
  await press(/^Regist/)
  await vi.waitFor(() => expect(location.hash).toContain('downloadRider'))
  const invited = expect.objectContaining({ mobile: '87654321', userId: '10001' })
  expect(demo.calls.map(({ body }) => body)).toContainEqual(invited)
})
