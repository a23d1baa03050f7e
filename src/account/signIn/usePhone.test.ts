import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { pause } from '@/kit/timing'
import { withResolvers } from '@/kit/withResolvers'
import { startApp } from '../../../tests/startApp'

async function startAt(at: string, demo = createDemo()) {
  const app = await startApp({ at, demo })
  const { press } = app
  return {
    ...app,
    /** Requests a code, and returns the phone number that it was sent to. */
    async phoneThatGetsCode() {
      const before = demo.world.codes.sent.length
      await press('Request OTP')
      return vi.waitFor(() => {
        expect(demo.world.codes.sent).toHaveLength(before + 1)
        return demo.world.codes.sent.at(-1)!.phoneNumber
      })
    },
  }
}

/** Services that suggest a country only when the test calls `suggest`. */
function demoWithLateSuggestion(countryCode: string) {
  const demo = createDemo()
  const { fetch } = demo
  const { promise, resolve } = withResolvers()
  demo.fetch = async (url, init) => {
    if (!String(url).includes('suggested/location')) return fetch(url, init)
    await promise
    return Response.json({ code: 1, data: { countryCode } })
  }
  return {
    demo,
    async suggest() {
      resolve()
      await pause(20)
    },
  }
}

it('sends a code to the pasted number, with its own dial code', async () => {
  const { button, field, phoneThatGetsCode, user } = await startAt('pages/my/login')
  await user.click(await field('Mobile'))
  await user.paste('+60 12-345 6789')
  await button(/\+60/)
  expect(await phoneThatGetsCode()).toBe('+60123456789')
})

it('sends no code to a number that is too long for its country', async () => {
  const { demo, field, press, screen, type } = await startAt('pages/my/sign')
  await type('Mobile', '123456789')
  await press('Request OTP')
  await screen.findByText('Mobile number is incorrect')
  expect(demo.world.codes.sent).toEqual([])
  await press(/\+65/)
  await screen.findByRole('dialog', { name: 'Country code' })
  await press(/Malaysia/)
  expect((await field('Mobile')).value).toBe('123456789')
})

it('fills in the new number with its country after signing up', async () => {
  const { demo, phoneThatGetsCode, press, screen, type } = await startAt('pages/my/login')
  await press('Sign Up')
  await type('Mobile', '+60123456789')
  await phoneThatGetsCode()
  await type('OTP', demo.world.codes.lastTo('123456789')!)
  await type('Password', 'noodles')
  await press('Sign Up')
  await screen.findByText('Signed up successfully')
  await press('Sign in with OTP')
  expect(await phoneThatGetsCode()).toBe('+60123456789')
})

it('accepts a suggested country until the user has typed or chosen something', async () => {
  const { demo, suggest } = demoWithLateSuggestion('MY')
  const { button } = await startAt('pages/my/login', demo)
  await button(/\+65/)
  await suggest()
  await button(/\+60/)
})

it.each<[string, (app: Awaited<ReturnType<typeof startAt>>) => Promise<void>]>([
  ['typed', ({ type }) => type('Mobile', '9')],
  [
    'chosen',
    async ({ press }) => {
      await press(/\+65/)
      await press(/Singapore/)
    },
  ],
])('ignores a suggested country once something was %s', async (_, act) => {
  const { demo, suggest } = demoWithLateSuggestion('VN')
  const app = await startAt('pages/my/login', demo)
  await act(app)
  await suggest()
  await app.button(/\+65/)
  await app.field('OTP')
})

it('sends a code to a foreign number in Vietnam', async () => {
  const { demo, suggest } = demoWithLateSuggestion('VN')
  const { field, phoneThatGetsCode, press, type } = await startAt('pages/my/login', demo)
  await suggest()
  await field('Password')
  await press(/\+84/)
  await press(/Singapore/)
  await type('Mobile', '91234567')
  expect(await phoneThatGetsCode()).toBe('+6591234567')
  await type('OTP', demo.world.codes.lastTo('91234567')!)
  await press('Sign In')
  await vi.waitFor(async () => expect((await import('@/app/session')).useSession().userId).toBe(10_001))
})
