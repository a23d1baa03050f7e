import { needsData } from '../services/answers'
import type { Reply } from '../services/http'
import { signInAgain } from './attempts'
import { readRecord } from './record'
import { getUserInfo } from './services'
import { letUserSignInAgain, pendingQuestion } from './start'
import { useSession } from './store'

/** For so long after a renewal that changed nothing, in ms, a refusal doesn't mean that the session has ended. */
const REST = 60_000
let renewedInVainAt = -REST

const askForProfile = () => needsData(getUserInfo)({ userId: useSession().userId }, { inBackground: true })

/** Whether the user has to sign in again. A session that the device can renew by itself is renewed here. */
export async function mustSignInAgain() {
  const reply = await askForProfile()
  if (reply.ok) return false
  const record = readRecord()
  const renewal = record && (await signInAgain(record))
  if (renewal?.ok && !(await askForProfile()).ok) renewedInVainAt = performance.now()
  if (renewal) return !renewal.ok && (renewal.why === 'refused' || renewal.why === 'inactive')
  return reply.reason === 'refused'
}

/** All calls that are refused at the same time share one check, and one question to the user. */
let check: Promise<void> | undefined

async function renewIfEnded() {
  if (await mustSignInAgain()) await letUserSignInAgain()
}

/**
 * Sends a call, and sends it again if it was refused because the session had ended. The services don't give that as the
 * reason, so every refusal of a signed-in user leads to a check. The session is renewed silently, or else by the user.
 */
export async function sendInSession<Data>(send: () => Promise<Reply<Data>>) {
  const session = useSession()
  const { userId, accessToken } = session
  const isRenewed = () => session.userId === userId && session.accessToken !== accessToken
  const wasAsked = Boolean(pendingQuestion())

  const reply = await send()
  if (reply.ok || !userId || !(reply.reason === 'refused' || reply.status === 401)) return reply
  // Until the user has signed in again, the services refuse everything, so this says nothing about what was asked.
  if (wasAsked && !isRenewed()) return { ...reply, reason: 'failed' as const }
  if (!isRenewed() && performance.now() - renewedInVainAt > REST)
    await (check ??= renewIfEnded().finally(() => {
      check = undefined
    }))
  return isRenewed() ? send() : reply
}
