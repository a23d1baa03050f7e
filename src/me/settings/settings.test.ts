/*
 * Tests changing the password, deleting the account and sending feedback through the real pages
 * and demo services. `start` signs Lin Mei in, waits for her profile and opens one page. Faults
 * tell apart a request that never arrived and one that was carried out but whose answer got lost,
 * since the app must treat these differently. The results are checked in the demo world, on the
 * screen and by signing in again.
 */
import { md5 } from 'js-md5'
import { expect, it, vi } from 'vitest'
import { startApp } from '../../../tests/startApp'

const LIN_MEI = '91234567'

async function start(page: 'changePasswordPage' | 'feedbackPage' | 'deleteAccountPage') {
  const app = await startApp()
  await app.signIn(LIN_MEI)
  const session = await import('@/app/session')
  const userSession = session.useSession()
  // The password page sends its code to the number in the profile, so the profile must be there
  // first.
  await vi.waitFor(() => expect(userSession.userInfo.phoneNumber).toBeDefined())
  const whenClosed = app.open((await import('../routes'))[page])
  return { ...app, whenClosed, session, userSession, account: app.demo.world.users.byMobile(LIN_MEI)! }
}

it("a code to the user's phone changes the password, and only the new one signs in", async () => {
  const { demo, whenClosed, press, screen, session, type } = await start('changePasswordPage')
  async function confirm(password: string, repeated = password, code = '') {
    await type('New Password', password)
    await type('Confirm Password', repeated)
    // Without a code the field stays untouched, which lets the third attempt below run into the
    // check for an empty one.
    if (code) await type('Please enter OTP', code)
    await press('Confirm')
  }
  // Both rules are broken here: five characters, and a different repetition. The message shows
  // that the length is checked first.
  await confirm('short', 'other')
  await screen.findByText('Please set the password as required')
  // Six characters are exactly the minimum, so now the repetition is what fails.
  await confirm('longer', 'other1')
  await screen.findByText('The two passwords are inconsistent')
  await confirm('longer')
  await screen.findByText('The verification code cannot be empty')

  await press('Request OTP')
  await screen.findByText('Verification code has been sent')
  const code = demo.world.codes.lastTo(LIN_MEI)!
  // Picks a code that surely differs from the real one, even if that happens to be 1234.
  await confirm('longer', 'longer', code === '1234' ? '4321' : '1234')
  await screen.findByText('Verification code failed, please try again')
  // The check of the code is dropped once. The right code must still work on the next attempt.
  demo.faults.set('verifyotpcode', { kind: 'drop', times: 1 })
  await confirm('longer', 'longer', code)
  await screen.findByText('Request Failed')
  const { fetch } = demo
  // The request succeeds but reports that nothing was changed. The password must not count as
  // changed then.
  demo.fetch = async (url, init) =>
    String(url).includes('resetPassword') ? Response.json({ code: 1, data: { success: false } }) : fetch(url, init)
  await confirm('longer', 'longer', code)
  await screen.findByText('Operation failed, please try again')
  demo.fetch = fetch
  // The fields have kept their values, so pressing again is enough.
  await press('Confirm')
  await screen.findByText('Password changed')
  // This press closes the message, and only then does the page close.
  await press('Confirm')
  await whenClosed

  await session.signOut()
  // A sign-in takes the MD5 of the password, whereas the reset takes it as typed.
  const signIn = (password: string) => session.signIn('password', { mobile: LIN_MEI, password: md5(password) })
  expect(await signIn('noodles88')).toMatchObject({ ok: false })
  expect(await signIn('longer')).toEqual({ ok: true })
})

it('a password counts as changed if only the answer got lost', async () => {
  const { demo, press, screen, type } = await start('changePasswordPage')
  await type('New Password', 'longer')
  await type('Confirm Password', 'longer')
  await press('Request OTP')
  await screen.findByText('Verification code has been sent')
  await type('Please enter OTP', demo.world.codes.lastTo(LIN_MEI)!)
  // The services change the password, but the app never hears of it. It finds out by trying the
  // new password.
  demo.faults.set('resetPassword', { kind: 'lose' })
  await press('Confirm')
  await screen.findByText('Password changed')
})

it('an account is deleted only after a confirmation, and not when the services fail', async () => {
  const { demo, account, press, screen, userSession } = await start('deleteAccountPage')
  await press('Confirm')
  await press('Cancel')
  expect(account.isClosed).toBe(false)
  demo.faults.set('closeAccount', { kind: 'fail' })
  await press('Confirm')
  await screen.findByText(/^After deletion/)
  await press('Confirm')
  await screen.findByText("That didn't work, please try again")
  // A failed deletion must leave the user signed in.
  expect(userSession.userId).toBe(account.info.userId)
})

it('deleting needs another sign-in when the session has ended', async () => {
  const { demo, account, fillInSignIn, press, screen } = await start('deleteAccountPage')
  // Waits for the page's own request for cards, so that the ended session is first noticed by the
  // deletion.
  await vi.waitFor(() => expect(demo.calls.some(({ path }) => path.endsWith('nets/card/list'))).toBe(true))
  demo.world.sessions.end(account.info.userId)
  await press('Confirm')
  await screen.findByText(/^After deletion/)
  await press('Confirm')
  await press('Sign In')
  expect(account.isClosed).toBe(false)
  await fillInSignIn(LIN_MEI)
  // No further Confirm is pressed: the deletion goes on by itself after the sign-in.
  await vi.waitFor(() => expect(account.isClosed).toBe(true))
})

// With `delay` the answer arrives normally after 0 ms; with `lose` the account is closed but the
// answer is missing. Both must end the same way.
it.each(['delay', 'lose'] as const)(
  'a deleted account leaves no data on the device and can no longer sign in (%s)',
  async (kind) => {
    const { demo, press, screen, signIn, userSession } = await start('deleteAccountPage')
    const { usePlace } = await import('@/app/place')
    const place = usePlace()
    // Gives the device a street and a latitude to forget.
    place.set({ countryCode: 'SG', city: 'Singapore', address: '18 Sago Street', latitude: 1.28, isPicked: true })
    demo.faults.set('closeAccount', { kind, milliseconds: 0 })
    await press('Confirm')
    await screen.findByText(/^After deletion/)
    await press('Confirm')
    await screen.findByText('Done')
    await vi.waitFor(() => expect(location.hash).toBe('#/pages/my/login'))
    expect(userSession).toMatchObject({ userId: 0, userInfo: {} })
    expect(place).toMatchObject({ countryCode: '', address: '' })
    // The spread turns the whole storage into one text, so the pattern searches all keys at once.
    // `1\.28,` looks for the latitude set above.
    expect(JSON.stringify({ ...localStorage })).not.toMatch(/Sago|91234567|loginInfo|1\.28,/)
    expect(await signIn(LIN_MEI)).toMatchObject({ ok: false, message: 'This account is closed' })
  },
)

it('feedback stays in the form until it has been sent', async () => {
  const { demo, whenClosed, press, screen, type, user } = await start('feedbackPage')
  await press('Submit')
  await screen.findByText('Please write something')
  await user.type(screen.getByRole('textbox', { name: 'Feedback' }), 'More tofu')
  await type(/^Your contact/, 'mei')
  // Only the first attempt is dropped. The second sends the same text without any typing in
  // between.
  demo.faults.set('feedback/record', { kind: 'drop', times: 1 })
  await press('Submit')
  await screen.findByText('Not submitted, please try again')
  await press('Submit')
  await whenClosed
  expect(demo.world.reports.feedback).toMatchObject([{ userId: 10_001, feedback: 'More tofu', contact: 'mei' }])
})
