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
    /** Has a code sent to the phone that the form names now, and tells which one that is. */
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

/** Services that say where a phone probably is when the test lets them. */
function lateToSuggest(countryCode: string) {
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

it('sends a code to the pasted number, whatever dial code stood there', async () => {
  const { button, field, phoneThatGetsCode, user } = await startAt('pages/my/login')
  await user.click(await field('Mobile'))
  await user.paste('+60 12-345 6789')
  await button(/\+60/)
  expect(await phoneThatGetsCode()).toBe('+60123456789')
})

it('sends none to a number that is too long for its country', async () => {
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

it('signs in with the number that was signed up, in its country', async () => {
  const { demo, phoneThatGetsCode, press, screen, type } = await startAt('pages/my/login')
  await press('Sign Up')
  await type('Mobile', '+60123456789')
  await phoneThatGetsCode()
  await type('OTP', demo.world.codes.lastTo('123456789')!)
  await type('Password', 'noodles')
  await press('Sign Up')
  await screen.findByText('Sign up successfully')
  await press('Sign in with OTP')
  expect(await phoneThatGetsCode()).toBe('+60123456789')
})

it('takes a suggested country as long as nothing was begun', async () => {
  const { demo, suggest } = lateToSuggest('MY')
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
])('changes nothing by a suggestion once something was %s', async (_, begin) => {
  const { demo, suggest } = lateToSuggest('VN')
  const app = await startAt('pages/my/login', demo)
  await begin(app)
  await suggest()
  await app.button(/\+65/)
  await app.field('OTP')
})

it('lets somebody in Vietnam sign in with a code to his phone from elsewhere', async () => {
  const { demo, suggest } = lateToSuggest('VN')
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
