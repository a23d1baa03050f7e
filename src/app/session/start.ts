import { showModal, type ModalOptions } from '@/kit/dialogs'
import { goHome } from '@/kit/pages'
import { withResolvers } from '@/kit/withResolvers'
import { t } from '@/locale'
import { usePlace } from '../place'
import { followDevice, forgetUser } from '../stores'
import { readRecord, SIGN_IN_RECORD } from './record'
import { enterAsVisitor } from './services'
import { overtakeSignIns, pendingSignIn, signInAgain } from './signIn'
import { useSession } from './store'

let ready = withResolvers()

/** The one wait for the session: the first sign-in, or the visitor's token, has ended in some way. */
export const whenReady = () => ready.promise

let running: Promise<void> | undefined

/** Signs the user in again, as the device remembers, or lets a visitor in. It ends, and so does the wait for it. */
export function autoLogin() {
  return (running ??= begin())
}

function begin() {
  const mine = signInOrVisit().finally(() => {
    if (running !== mine) return
    running = undefined
    ready.resolve()
  })
  return mine
}

/** Begins anew, as at the app's start. */
export function restartSession() {
  ready.resolve()
  ready = withResolvers()
  running = undefined
  return autoLogin()
}

/** Ends the session, in other windows too, and lets a visitor in. */
export function signOut() {
  overtakeSignIns()
  forgetUser()
  return restartSession()
}

/** Another window has signed its user out, or somebody in: this one does the same. */
export function followOtherWindows() {
  addEventListener('storage', ({ key }) => {
    if (key !== SIGN_IN_RECORD && key !== null) return
    const { userId } = useSession()
    if (userId === (readRecord()?.userId ?? 0)) return
    overtakeSignIns()
    if (userId) {
      followDevice()
      void goHome()
    }
    void restartSession()
  })
}

/** The sign-in that the user asked for goes first. Tells whether there is a session after it. */
async function letPendingGoFirst() {
  await pendingSignIn()
  return useSession().accessToken !== ''
}

async function signInOrVisit(): Promise<void> {
  if (pendingSignIn() && (await letPendingGoFirst())) return
  const record = readRecord()
  const outcome = record && (await signInAgain(record))
  if (!outcome) return letVisitorIn()
  if (outcome.ok) return
  if (outcome.why === 'overtaken') return (await letPendingGoFirst()) ? undefined : signInOrVisit()
  if (outcome.why === 'unreachable') {
    void tellUnreachable({ content: t('fixed.signInUnreachable'), confirmText: t('fixed.retry'), showCancel: true })
    return
  }
  forgetUser()
  return letVisitorIn()
}

let telling = false

/**
 * Says so once, however often the app tries. With a session from before, the user goes on undisturbed, and without any
 * network the app tries again by itself as soon as there is one.
 */
async function tellUnreachable(options: ModalOptions) {
  if (telling || useSession().accessToken || !navigator.onLine) return
  telling = true
  const confirmed = await showModal({ title: t('fixed.error'), ...options })
  telling = false
  if (confirmed && options.showCancel) await autoLogin()
}

async function letVisitorIn() {
  const session = useSession()
  const reply = await enterAsVisitor(usePlace().$state)
  // Whoever signed in meanwhile is no visitor.
  if (session.userId) return
  if (reply.ok && reply.data) session.accessToken = reply.data.accessToken
  else if (!reply.ok && reply.reason !== 'refused') void tellUnreachable({ content: t('fixed.visitUnreachable') })
}
