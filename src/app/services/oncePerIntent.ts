import { md5 } from 'js-md5'
import { defineStore } from 'pinia'
import { isText } from '@/kit/device/storage'
import { endpoint, type EndpointSpec } from './http'

/** After this time, in ms, a user who sends the same again wants it a second time. */
const TIME_TO_REPEAT = 10 * 60_000

/** An id for a request, by which the services recognise it if it comes again. */
export const newRequestId = () => Date.now().toString(36) + Math.random().toString(36).slice(2)

/** What was sent without an answer so far, in all windows and through reloads. */
const useUnanswered = defineStore('unanswered', {
  state: () => ({
    /** By the digest of what was sent. */
    requests: {} as Record<string, { id: string; at: number }>,
  }),
  actions: {
    /** Answers the id of a request: the same one if it was sent before. */
    idOf(digest: string) {
      const recent = Object.entries(this.requests).filter(([, { at }]) => Date.now() - at < TIME_TO_REPEAT)
      const id = Object.fromEntries(recent)[digest]?.id ?? newRequestId()
      this.requests = { ...Object.fromEntries(recent), [digest]: { id, at: Date.now() } }
      return id
    },
  },
  kept: {
    key: 'unanswered',
    isSound: ({ requests }) => Object.values(requests).every(({ id, at }) => isText(id) && at > 0),
    inAllWindows: true,
  },
})

const digestOf = (sent: object) => md5(JSON.stringify(sent))

/** Ends an intention whose outcome is known without an answer. From now on, the same is a new one. */
export const endIntent = (sent: object) => void delete useUnanswered().requests[digestOf(sent)]

/**
 * An endpoint for something that must not happen twice, such as a payment. Browsers and networks may repeat a request, and
 * so do users who get no answer. All these repetitions have the same `requestId`, by which the services recognise them.
 */
/* @__NO_SIDE_EFFECTS__ */
export function oncePerIntent<Sent extends object, Data = null>(spec: EndpointSpec) {
  const call = endpoint<Sent & { requestId: string }, Data>(spec)
  return async (sent: Sent, options?: Parameters<typeof call>[1]) => {
    const reply = await call({ ...sent, requestId: useUnanswered().idOf(digestOf(sent)) }, options)
    if (reply.ok || reply.reason === 'refused') endIntent(sent)
    return reply
  }
}
