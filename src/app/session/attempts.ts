import { readRecord, type SignInRecord } from './record'

/** `overtaken`: somebody has signed in or out meanwhile, so this answer is ignored. */
export type SignInFailure = 'refused' | 'inactive' | 'unreachable' | 'overtaken'

export type SignInOutcome = { ok: true } | { ok: false; why: SignInFailure; code: string; message: string }

let latestAttempt = 0
let pending: Promise<SignInOutcome> | undefined

/** The sign-in that the user has started, until it is answered. */
export const pendingSignIn = () => pending

/** From now on, answers to earlier sign-ins are ignored. */
export const overtakeSignIns = () => ++latestAttempt

/** Sends the user's own sign-in, which overtakes earlier ones. */
export async function sendSignIn(send: (isOvertaken: () => boolean) => Promise<SignInOutcome>) {
  const attempt = overtakeSignIns()
  const answer = send(() => attempt !== latestAttempt)
  pending = answer
  const outcome = await answer
  if (pending === answer) pending = undefined
  return outcome
}

/**
 * Signs the stored user in again without asking them. Returns `undefined` if the record doesn't allow that. Visitors
 * never need the code for signing in, so it isn't in the first load.
 */
export async function signInAgain(record: SignInRecord): Promise<SignInOutcome | undefined> {
  const attempt = latestAttempt
  const isOvertaken = () => attempt !== latestAttempt || readRecord()?.accessToken !== record.accessToken
  const code = await import('./signIn').catch(() => undefined)
  return code ? code.signInWith(record, isOvertaken) : { ok: false, why: 'unreachable', code: '', message: '' }
}
