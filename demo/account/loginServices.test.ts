// @vitest-environment node
import { expect, test } from 'vitest'
import { createDemo } from '../createDemo.ts'
import { digestOf } from './users.ts'

const linMei = '91234567'
const newcomer = '98765432'

/**
 * Builds a demo for one test and wraps its requests. The world is returned too, so that tests can
 * move the clock or look into the stores directly.
 */
function served() {
  const { fetch, world } = createDemo()
  const read = async (response: Promise<Response>) => (await response).json()
  const get = (path: string, query: Record<string, string>) => read(fetch(`/${path}?${new URLSearchParams(query)}`))
  const post = (path: string, body: object) =>
    read(fetch(`/qorlogin/${path}`, { method: 'POST', body: JSON.stringify(body) }))

  // Requests a code as the app would, then reads it from the store, since the answer doesn't
  // contain it.
  async function codeFor(mobile: string, mobileCountryCode = '+65', serviceType = '') {
    await get('qorcommon/api/sms/sentotpcode', { mobile, mobileCountryCode, serviceType })
    return world.codes.lastTo(mobile)!
  }
  // The code is sent without a purpose but checked with one. That works because a code without a
  // purpose serves everything except a new password.
  const verify = async (mobile: string, mobileCountryCode = '+65') =>
    get('qorcommon/api/sms/verifyotpcode', {
      mobile,
      mobileCountryCode,
      serviceType: 'divudodu-memberinfo',
      otpcode: await codeFor(mobile, mobileCountryCode),
    })
  const signInByCode = (mobile: string, otpCode: string, inviteUserId = '') =>
    post('uniapi/mobile/login/v3', { openId: '', unionId: '', mobile, otpCode, inviteUserId })
  // The password is sent as a digest, never as the plain text.
  const signInByPassword = (mobile: string, password: string) =>
    post('uniapi/login/by/loginid', { mobile, password: digestOf(password) })
  const register = (mobile: string, areaCode = '+65') =>
    post('uniapi/mobile/register', {
      mobile,
      areaCode,
      password: digestOf('rice-bowl'),
      nickName: mobile,
      countryCode: 'SG',
      inviteUserId: '10001',
    })
  return { world, get, post, codeFor, verify, signInByCode, signInByPassword, register }
}

const accepted = { code: '1' }
/**
 * Sign-in refusals carry their message inside the data, under errorMessage.
 */
const refused = { code: '0', data: { errorMessage: expect.stringMatching(/./) } }

test('A code signs in once, within ten minutes, and not after five wrong tries', async () => {
  const { world, codeFor, signInByCode } = served()
  const used = await codeFor(linMei)
  expect(await signInByCode(linMei, used)).toMatchObject({ ...accepted, data: { nickName: 'Lin Mei' } })
  // A right code is dropped when it is used, so the same one fails the second time.
  expect(await signInByCode(linMei, used)).toMatchObject(refused)

  const late = await codeFor(linMei)
  // Eleven minutes are just past the ten that a code lasts.
  world.clock.moveOn(11)
  expect(await signInByCode(linMei, late)).toMatchObject(refused)

  const guessed = await codeFor(linMei)
  // Codes are four digits, so 'none' can't match by chance. Each miss takes one of five tries, and
  // the fifth drops the code, so even the right one is refused afterwards.
  for (let tries = 0; tries < 5; tries++) expect(await signInByCode(linMei, 'none')).toMatchObject(refused)
  expect(await signInByCode(linMei, guessed)).toMatchObject(refused)
})

test('A code works only for what it was sent for, and only for the phone that got it', async () => {
  const { codeFor, signInByCode } = served()
  // The number is the same but the dial code differs, so the code went to another phone than Lin
  // Mei's.
  expect(await signInByCode(linMei, await codeFor(linMei, '+60'))).toMatchObject(refused)
  // A code for a new password doesn't serve a sign-in, which asks without a purpose.
  expect(await signInByCode(linMei, await codeFor(linMei, '+65', 'resetPSW'))).toMatchObject(refused)
})

test('A stored number signs in with a valid token of its own user', async () => {
  const { world, post, signInByPassword } = served()
  // No code or password is sent here. The token from an earlier sign-in has to prove who is
  // asking.
  const again = (accessToken: string) => post('uniapi/mobile/login/v2', { mobile: linMei, accessToken })
  const {
    data: { accessToken: own, userId },
  } = await signInByPassword(linMei, 'noodles88')
  const {
    data: { accessToken: arjuns },
  } = await signInByPassword('82345678', 'noodles88')
  const {
    data: { accessToken: visitors },
  } = await post('uniapi/order/visitor/token', {})

  expect(await again(own)).toMatchObject({ ...accepted, data: { userId } })
  // No token, the token of another user and that of a visitor must all fail for Lin Mei's number.
  for (const token of ['', arjuns, visitors]) expect(await again(token)).toMatchObject(refused)
  // Ending the sessions makes a token useless that worked a moment ago.
  world.sessions.end(userId)
  expect(await again(own)).toMatchObject(refused)
})

test('The token decides whose profile is answered, not the id that is sent', async () => {
  const { get, post, signInByPassword } = served()
  // The id sent is always Lin Mei's, so an answer with Arjun's name shows that the token was
  // followed.
  const profile = (accessToken: string) => get('divudodu/wxapi/user/info/get', { userId: '10001', accessToken })
  const { data: arjun } = await signInByPassword('82345678', 'noodles88')
  expect(await profile(arjun.accessToken)).toMatchObject({ data: { nickName: 'Arjun' } })
  const { data: visitor } = await post('uniapi/order/visitor/token', {})
  expect(await profile(visitor.accessToken)).toMatchObject({ code: '0', data: null })
})

test('Only a phone that proved itself can register, and its first sign-in brings three red packets', async () => {
  const { world, verify, register, signInByPassword } = served()
  expect(await register(newcomer)).toMatchObject(refused)
  // This proves a phone with the same number under +60. Proofs are kept by the full number, so
  // registering under +65 is still refused.
  expect(await verify(newcomer, '+60')).toMatchObject({ ...accepted, data: { success: true } })
  expect(await register(newcomer)).toMatchObject(refused)
  await verify(newcomer)
  expect(await register(newcomer)).toMatchObject(accepted)
  // The inviter's id was sent as text and is stored as a number.
  expect(world.users.byMobile(newcomer)).toMatchObject({ invitedBy: 10_001, info: { countryCode: 'SG' } })

  // The gift is announced at the first sign-in and not again at the second.
  expect(await signInByPassword(newcomer, 'rice-bowl')).toMatchObject({ ...accepted, data: { isGivenVoucher: true } })
  expect(await signInByPassword(newcomer, 'rice-bowl')).toMatchObject({ ...accepted, data: { isGivenVoucher: false } })
  const { redPackets } = world.wallets.of(world.users.byMobile(newcomer)!.info.userId)
  expect(redPackets.map(({ balance, currencySign }) => currencySign + balance)).toEqual(['S$3', 'S$5', 'S$8'])
  // Lin Mei's phone proves itself successfully, but a number that already has an account can't
  // register again.
  await verify(linMei)
  expect(await register(linMei)).toMatchObject(refused)
})

test('Vietnamese numbers register without a code', async () => {
  const { register, signInByPassword } = served()
  // Nothing was verified before this, unlike for the Singapore number above.
  expect(await register('987654321', '+84')).toMatchObject(accepted)
  expect(await signInByPassword('987654321', 'rice-bowl')).toMatchObject(accepted)
})

test('An account elsewhere needs a code the first time, and signs in alone from then on', async () => {
  const { post, codeFor } = served()
  const signIn = (mobile: string, otpCode?: string) =>
    post('uniapi/apple/login', { authResult: { openid: 'apple-new-friend' }, mobile, otpCode })
  const boundTo = () => post('wxapi/order/thirdparty/mobile/binding/check', { appleId: 'apple-new-friend' })

  await codeFor(linMei)
  for (const code of [undefined, 'none']) expect(await signIn(linMei, code)).toMatchObject(refused)
  // The failed attempts must not have tied the Apple account to the number.
  expect(await boundTo()).toMatchObject({ data: { mobile: null } })
  expect(await signIn(linMei, await codeFor(linMei))).toMatchObject({ ...accepted, data: { nickName: 'Lin Mei' } })
  expect(await boundTo()).toMatchObject({ data: { mobile: linMei } })
  // Neither a number nor a code is sent now. The binding made by the sign-in before is enough to
  // find the user.
  expect(await signIn('')).toMatchObject({ ...accepted, data: { userStatus: 'A', mobile: linMei } })
})

test('Nobody signs in to a closed account', async () => {
  const { post, codeFor, signInByCode, signInByPassword } = served()
  const closed = '93456789'
  expect(await signInByPassword(closed, 'noodles88')).toMatchObject(refused)
  expect(await signInByCode(closed, await codeFor(closed))).toMatchObject(refused)
  const byApple = await post('uniapi/apple/login', { authResult: { openid: 'apple-old-chen' }, mobile: closed })
  // This way in reports the closed account by its status 'I' and gives no token, so the test looks
  // at these and not for an error message.
  expect(byApple.data).toMatchObject({ userStatus: 'I', accessToken: null })
})
