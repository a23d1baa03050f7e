/*
 * Drives the profile pages in a running app against demo services and compares two copies of the
 * profile: `session.userInfo` in the app and `account.info` in the services. `start` signs a user
 * in, waits for the profile and opens one page; a test then presses and types as a user would.
 * `demo.faults` makes a service path fail, drop or delay its answer, which shows when a change may
 * count and for whom. Several tests call `saveProfile` directly to control the order of
 * overlapping saves.
 */
import { expect, it, vi } from 'vitest'
import { pause } from '@/kit/timing'
import { meTab, phoneAt, startApp } from '../../../tests/startApp'

const LIN_MEI = '91234567'
const ARJUN = '82345678'

/**
 * Modules of the app are imported inside the functions, after `startApp`, so that a test gets the
 * session of the app it has just started.
 */
async function start(page: 'profilePage' | 'editProfilePage' | 'bindMobilePage', mobile = LIN_MEI, query = {}) {
  const app = await startApp()
  await app.signIn(mobile)
  const { useSession } = await import('@/app/session')
  const session = useSession()
  // The profile may arrive after the sign-in has finished. Without this wait a test could compare
  // with an empty profile.
  await vi.waitFor(() => expect(session.userInfo.phoneNumber).toBeDefined())
  const routes = await import('../routes')
  const openPage = () => app.open(routes[page], query)
  // Not awaited here, because it settles only when the page closes. Tests await it after the press
  // that should close the page.
  const whenClosed = openPage()
  const { demo, press, type } = app
  return {
    ...app,
    whenClosed,
    openPage,
    session,
    account: demo.world.users.byMobile(mobile)!,
    async rename(name: string) {
      await press(/^Nickname/)
      await type('Nickname', name)
      await press('OK')
    },
    /** Has a code sent to the number and types it. */
    async prove(number: string) {
      await type('Mobile', number)
      await press('Request OTP')
      // `lastTo` gives nothing until the code has been sent. The rejection makes `waitFor` try
      // again instead of accepting an undefined code.
      await type('OTP', await vi.waitFor(() => demo.world.codes.lastTo(number) ?? Promise.reject(new Error('No code'))))
    },
  }
}

it('a new nickname counts once the services have saved it', async () => {
  const { demo, account, press, rename, screen, session } = await start('profilePage')
  // Only the first update is dropped, so the second press of OK sends the same name successfully.
  demo.faults.set('wechatinfo/update', { kind: 'drop', times: 1 })
  await rename('Mei')
  await screen.findByText('Save failed, please try again')
  // `saveProfile` writes to the session only after the services have agreed, so the old name still
  // stands here.
  expect(session.userInfo.nickName).toBe('Lin Mei')
  await press('OK')
  await screen.findByRole('button', { name: /^Nickname Mei/ })
  expect(account.info.nickName).toBe('Mei')
})

it('a profile that could not be loaded is neither shown as empty nor saved so', async () => {
  const { demo, open, press, screen, signIn } = await startApp()
  demo.faults.set('user/info/get', { kind: 'fail' })
  await signIn(LIN_MEI)
  void open((await import('../routes')).profilePage)
  await screen.findByText('Loading failed')
  const { saveProfile } = await import('./saveProfile')
  // The save stops at its own `loadUserInfo`, before any update is sent. Sending without the
  // loaded profile would overwrite the other fields with nothing.
  expect(await saveProfile({ nickName: 'Mei' })).toBe(false)

  demo.faults.clear()
  // The spy starts after the failed save, so the update found below belongs to the second one.
  const sent = vi.spyOn(demo, 'fetch')
  expect(await saveProfile({ nickName: 'Mei' })).toBe(true)
  const update = sent.mock.calls
    .map(([url]) => new URL(String(url)))
    .find(({ pathname }) => /info.update/.test(pathname))
  // The profile travels as JSON in the query. `forbidFood` wasn't among the changes, so its
  // presence proves that the loaded profile was merged with the new name.
  expect(JSON.parse(update!.searchParams.get('userInfo')!)).toMatchObject({ nickName: 'Mei', forbidFood: 'Peanuts' })
  await press('Refresh')
  await screen.findByRole('button', { name: /^Gender Female/ })
})

it('changes that are answered late undo no later ones, and leave the next user alone', async () => {
  const { demo, account, session, signIn } = await start('profilePage')
  const { saveProfile } = await import('./saveProfile')
  demo.faults.set('wechatinfo/update', { kind: 'delay', milliseconds: 100 })
  // Both calls start at once, but the second save waits for the first and then loads a profile
  // that already has the name Mei. Run side by side, each would send a whole profile without the
  // other's change.
  await Promise.all([saveProfile({ nickName: 'Mei' }), saveProfile({ gender: 0 })])
  expect(session.userInfo).toMatchObject({ nickName: 'Mei', gender: 0 })
  expect(account.info).toMatchObject({ nickName: 'Mei', gender: 0 })

  const late = [saveProfile({ nickName: 'May' }), saveProfile({ gender: 1 })]
  // Two updates came from the pair above, so the third is the one for May. It is now held back for
  // 100 ms, while the gender still waits in the queue.
  await vi.waitFor(() => expect(demo.calls.filter(({ path }) => path.endsWith('info/update'))).toHaveLength(3))
  const { signOut } = await import('@/app/session')
  await signOut()
  await signIn(ARJUN)
  // The first save finds another user when its answer comes; the second finds him before it sends
  // anything.
  expect(await Promise.all(late)).toEqual([false, false])
  expect(session.userInfo.nickName).toBe('Arjun')
  expect(demo.world.users.byMobile(ARJUN)!.info.nickName).toBe('Arjun')
})

it("a profile that was requested before a change doesn't undo it", async () => {
  const { demo, session } = await start('profilePage')
  const { saveProfile } = await import('./saveProfile')
  const { loadUserInfo } = await import('@/app/session')
  // Takes the real `fetch` before the spy replaces it, as the replacement calls it.
  const { fetch } = demo
  let saved: Promise<unknown> | undefined
  vi.spyOn(demo, 'fetch').mockImplementation(async (input, init) => {
    const answer = await fetch(input, init)
    // The answer with the old name is already here but is held back until the save is done.
    // `saved` is set before the save makes its own request for the profile, so that request passes
    // through; otherwise the two would wait for each other.
    if (!saved && String(input).includes('user/info/get')) await (saved = saveProfile({ nickName: 'Mei' }))
    return answer
  })
  await loadUserInfo()
  expect(session.userInfo.nickName).toBe('Mei')
})

it('the form starts with the saved profile and sends the changes', async () => {
  const { account, whenClosed, press, screen, type, user } = await start('editProfilePage')
  // A single space is trimmed to nothing, so it counts as a missing name.
  await type('Nickname', ' ')
  await press('Save')
  await screen.findByText('Nickname is required')
  await type('Nickname', 'Mei')
  await press(/^Gender Female/)
  await press('Male')
  // `user.type` adds to the text in the field, so the saved "Dandan noodles" becomes "Dandan
  // noodles, tofu".
  await user.type(screen.getByLabelText('Preference'), ', tofu')
  await user.type(screen.getByLabelText('Taboo'), ', shrimp')
  // The edits are still only in the form: the account keeps gender 2 until Save sends 1.
  expect(account.info).toMatchObject({ nickName: 'Lin Mei', gender: 2 })
  await press('Save')
  await whenClosed
  expect(account.info).toMatchObject({
    nickName: 'Mei',
    gender: 1,
    favoriteFood: 'Dandan noodles, tofu',
    forbidFood: 'Peanuts, shrimp',
    mobile: LIN_MEI,
  })
})

it('a proven number is linked unless another account has it, and can be used to sign in', async () => {
  const { back, demo, account, openPage, press, prove, screen, session, signIn } = await start('bindMobilePage')
  await prove(ARJUN)
  await press('Link number')
  await screen.findByText('This number has an account already')
  expect(session.userInfo.mobile).toBe(LIN_MEI)
  await back()

  const whenClosed = openPage()
  await prove('81110009')
  // The code is accepted but the save is dropped. The second press must get through with the same
  // code still in the field.
  demo.faults.set('wechatinfo/update', { kind: 'drop', times: 1 })
  await press('Link number')
  await screen.findByText(/^Your mobile number couldn't be linked/)
  await press('Link number')
  await whenClosed
  // `phoneNumber` is the dial code followed by the number: +65 and 81110009.
  const changed = { mobile: '81110009', phoneNumber: '+6581110009' }
  expect([session.userInfo, account.info]).toMatchObject([changed, changed])
  expect(JSON.parse(localStorage.getItem('loginInfo')!)).toMatchObject({ mobile: changed.mobile })
  await (await import('@/app/session')).signOut()
  await signIn(changed.mobile)
  // The new number must lead to the same account, not create another one.
  expect(session.userId).toBe(account.info.userId)
})

it('a number that is proven late is not linked to another user who has signed in', async () => {
  const { demo, press, prove, signIn } = await start('bindMobilePage')
  await prove('81110009')
  // The delay leaves time to sign out and sign in as somebody else before the code is confirmed.
  demo.faults.set('verifyotpcode', { kind: 'delay', milliseconds: 200 })
  await press('Link number')
  await (await import('@/app/session')).signOut()
  await signIn(ARJUN)
  await vi.waitFor(() => expect(demo.calls.find(({ path }) => path.endsWith('verifyotpcode'))?.status).toBe(200))
  // Something that must not happen can't be waited for, so this gives a wrong save time to reach
  // the services before the check.
  await pause(50)
  expect(demo.world.users.byMobile('81110009')).toBeUndefined()
})

it('a user becomes a member once the profile is complete', async () => {
  const { demo, account, whenClosed, press, screen, session } = await start('profilePage', ARJUN, { vip: 1 })
  await press('Next')
  await screen.findByText('Please select your default address')
  expect(account.isMember).toBe(false)

  const { useDefaultAddress } = await import('@/app/place')
  const { addresses } = demo.world
  // Arjun has no default address yet. A copy of another user's first address goes into his book
  // and becomes the default, which was the missing part of his profile.
  await useDefaultAddress().set(addresses.of(account.info.userId).add(addresses.of(10_001).saved[0]!))
  await press('Next')
  await whenClosed
  expect(account.isMember).toBe(true)
  // The membership reaches the session later than the services, hence the wait.
  await vi.waitFor(() => expect(session.vipInfo?.memberStatus).toBe('A'))
})

it('the default address is changed in the profile', async () => {
  const { account, demo, press } = await start('profilePage')
  const { chosen, saved } = demo.world.addresses.of(account.info.userId)
  await press(/18 Sago Street/)
  await press(/20 Raffles Place/)
  await vi.waitFor(() => expect(chosen.byDefault.addressId).toBe(saved[1]!.addressId))
})

it('logging out removes the card that the phone debits', async () => {
  const {
    back,
    demo,
    openPage,
    press,
    session: { userId },
  } = await start('profilePage')
  const card = { cardUniqueId: 'dbs', bankName: 'DBS', last4Digits: '4471', expireDate: '2031-05' }
  demo.world.netsCards.set(userId, [card])
  // The card was added after the page had opened. Opening it again loads the cards anew, and
  // leaving removes only cards that were loaded.
  await back()
  void openPage()
  await press('Logout')
  await press('Confirm')
  // The removal is sent without being awaited, so the list empties some time after the press.
  await vi.waitFor(() => expect(demo.world.netsCards.get(userId)).toEqual([]))
})

it('after a logout the device keeps only the neighbourhood, also where the me tab was open', async () => {
  phoneAt(1.2821, 103.8441)
  const { press, screen, signIn } = await startApp({ at: meTab })
  await signIn(LIN_MEI)
  const stored = () => localStorage.getItem('init-address')
  await vi.waitFor(() => expect(stored()).toContain('Sago'))
  await press('My Information')
  await press('Logout')
  await press('Confirm')
  await screen.findByRole('heading', { name: 'Sign In' })
  // Leaves time for a page that is still open to look up the place and store it again, which would
  // bring the street back.
  await pause(300)
  // The latitude 1.2821 is kept as 1.28 and the street is gone, which leaves only the rough area.
  expect(JSON.parse(stored()!)).toMatchObject({ latitude: 1.28, countryCode: 'SG', address: '' })
})
