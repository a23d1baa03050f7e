import { showModal, type ModalOptions } from '@/kit/dialogs'
import { withResolvers } from '@/kit/withResolvers'
import { t } from '@/locale'
import { usePlace } from '../place'
import { isUnanswered } from '../services/http'
import { forgetUser, readStoresAgain } from '../stores'
import { askToSignInAgain } from './askToSignInAgain'
import { overtakeSignIns, pendingSignIn, signInAgain } from './attempts'
import { deviceUser, forgetCredentials, readRecord, SIGN_IN_RECORD } from './record'
import { enterAsVisitor } from './services'
import { useSession } from './store'
import { switchUser } from './switchUser'

let ready = withResolvers()

/** Resolves once the user is signed in again or a visitor has a token, or both have failed. Pages use `waitFor`. */
export const whenReady = () => ready.promise

let renewal: Promise<void> | undefined

/** Signs the stored user in again, or lets a visitor in. */
export function renewSession() {
  if (renewal) return renewal
  const started = signInOrVisit().finally(() => {
    if (renewal === started) renewal = undefined
    // A newer renewal is under way. This one counts only if it has brought a session.
    else if (!useSession().accessToken) return
    ready.resolve()
  })
  return (renewal = started)
}

/** Tries once more to get a session if that has failed. */
export async function renewMissingSession() {
  if (!useSession().accessToken) await renewSession()
}

let isHurried = false

/**
 * Starts the renewal under way once more, for services that don't answer. The first answer counts. Several parts of a page
 * can call this at the same time.
 */
export function hurryRenewal() {
  if (!renewal || isHurried) return
  isHurried = true
  queueMicrotask(() => {
    isHurried = false
  })
  renewal = undefined
  void renewSession()
}

/** Starts over, as the app does when it is opened. */
export function restartSession() {
  ready.resolve()
  ready = withResolvers()
  renewal = undefined
  return renewSession()
}

/** Ends the session in all windows, and lets a visitor in. */
export function signOut() {
  overtakeSignIns()
  forgetUser()
  return restartSession()
}

/** When the user signs in or out in another window, this window does the same. */
export function followOtherWindows() {
  addEventListener('storage', ({ key }) => {
    if (key !== SIGN_IN_RECORD && key !== null) return
    const { userId } = useSession()
    if (userId === deviceUser()) return
    overtakeSignIns()
    if (userId) switchUser(readStoresAgain)
    void restartSession()
  })
}

let question: Promise<void> | undefined

/** While the user is asked to sign in again: resolves once they have answered. */
export const pendingQuestion = () => question

/** The services have ended the session. The user is asked once to sign in again, whatever else fails meanwhile. */
export const letUserSignInAgain = () =>
  (question ??= askUser().finally(() => {
    question = undefined
  }))

/** Users who don't sign in again go on as visitors. What they did in the app waits on the device for them. */
async function askUser() {
  const signedIn = await askToSignInAgain()
  if (signedIn === 'in another window') await renewSession()
  if (signedIn) return
  usePlace().forgetStreet()
  forgetCredentials()
  overtakeSignIns()
  switchUser(readStoresAgain)
  await restartSession()
}

/** Waits for the sign-in that the user has started. Returns whether somebody is signed in then. */
async function waitForPendingSignIn() {
  await pendingSignIn()
  return useSession().isSignedIn
}

async function signInOrVisit(): Promise<void> {
  if (pendingSignIn() && (await waitForPendingSignIn())) return
  const record = readRecord()
  const outcome = record && (await signInAgain(record))
  if (!outcome) return letVisitorIn()
  if (outcome.ok) return
  if (outcome.why === 'overtaken') return (await waitForPendingSignIn()) ? undefined : signInOrVisit()
  if (outcome.why === 'unreachable') {
    void showUnreachable({ content: t('fixed.signInUnreachable'), confirmText: t('fixed.retry'), showCancel: true })
    return
  }
  void letUserSignInAgain()
  return letVisitorIn()
}

let isShowingUnreachable = false

/**
 * Shows the dialog once, however often the app tries. A user who still has a session isn't disturbed. Nor is one without
 * network: the app tries again by itself once there is one.
 */
async function showUnreachable(options: ModalOptions) {
  if (isShowingUnreachable || useSession().accessToken || !navigator.onLine) return
  isShowingUnreachable = true
  const isConfirmed = await showModal({ title: t('fixed.error'), ...options })
  isShowingUnreachable = false
  if (isConfirmed && options.showCancel) await renewSession()
}

async function letVisitorIn() {
  const session = useSession()
  if (session.userId) return
  const reply = await enterAsVisitor(usePlace().$state)
  // The user may have signed in meanwhile.
  if (session.userId) return
  if (reply.ok && reply.data) session.accessToken = reply.data.accessToken
  else if (isUnanswered(reply)) void showUnreachable({ content: t('fixed.visitUnreachable') })
}
