import { readStored } from '@/kit/device/storage'
import { showModal, type ModalOptions } from '@/kit/dialogs'
import { authoriseAlipay } from '@/kit/otherApps/accounts'
import { createSignal } from '@/kit/signal'
import { t } from '@/locale'
import { usePlace } from '../place'
import { forgetUser } from '../stores'
import { enterAsVisitor } from './services'
import { pendingSignIn, trySignIn, type SignInOutcome, type SignInRecord } from './signIn'
import { SIGN_IN_RECORD, useSession } from './store'

let ready = createSignal()

/** The one wait for the session: the first sign-in, or the visitor's token, has ended in some way. */
export const whenReady = () => ready.given

let running: Promise<void> | undefined

/** Signs the user in again, as the device remembers, or lets a visitor in. It ends, and so does the wait for it. */
export function autoLogin() {
  running ??= signInOrVisit().finally(() => {
    running = undefined
    ready.give()
  })
  return running
}

/** Begins anew, as at the app's start. */
export function restartSession() {
  ready.give()
  ready = createSignal()
  return autoLogin()
}

/** The sign-in that the user asked for goes first. Tells whether there is a session after it. */
async function letPendingGoFirst() {
  await pendingSignIn()
  return useSession().accessToken !== ''
}

async function signInOrVisit(): Promise<void> {
  if (pendingSignIn() && await letPendingGoFirst()) return
  const record = readStored<SignInRecord>(SIGN_IN_RECORD)
  const outcome = record?.type && await signInAgain(record)
  if (!outcome) return letVisitorIn()
  if (outcome.ok) return
  if (outcome.why === 'overtaken') return await letPendingGoFirst() ? undefined : signInOrVisit()
  if (outcome.why === 'unreachable') {
    void tellUnreachable({ content: t('fixed.signInUnreachable'), confirmText: t('fixed.retry'), showCancel: true })
    return
  }
  forgetUser()
  return letVisitorIn()
}

async function signInAgain(record: SignInRecord): Promise<SignInOutcome | undefined> {
  switch (record.type) {
    case 'mobile': return trySignIn('mobile', record)
    case 'wechat': return trySignIn('wechat', record)
    case 'apple': return trySignIn('apple', record.appleInfo)
    case 'facebook': return trySignIn('facebook', record.facebookInfo)
    case 'alipay': {
      const account = await authoriseAlipay()
      return account && trySignIn('alipay', account)
    }
  }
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
