import type { MessageKey } from '@/locale'
import type { EndpointSpec, Reply, Unanswered } from './wire'

export type { EndpointSpec, Reply }

interface CallOptions {
  /** Shows this text, and blocks taps, until the answer comes. */
  loading?: MessageKey
  /** The text for a failure. A reason that the service gives is shown instead. */
  otherwise?: MessageKey
  /** The user doesn't notice the call: neither that it waits, nor that it fails, even if the session has ended. */
  inBackground?: true
  /** The country that the call is about, if it isn't the user's. */
  countryCode?: string
}

type Call<Sent, Data> = {} extends Sent
  ? (data?: Sent, options?: CallOptions) => Promise<Reply<Data>>
  : (data: Sent, options?: CallOptions) => Promise<Reply<Data>>

type SendCall = (spec: EndpointSpec, data: object, options: CallOptions) => Promise<Reply<unknown>>

let sendCall: SendCall

/** Sets how calls reach the services. The app and the document's head start have different ways. */
export const sendCallsWith = (send: SendCall) => {
  sendCall = send
}

/** Declares a call to the services, with the types of what is sent and answered. */
/* @__NO_SIDE_EFFECTS__ */
export const endpoint = <Sent extends object = {}, Data = null>(spec: EndpointSpec) =>
  ((data = {}, options = {}) => sendCall(spec, data, options)) as Call<Sent, Data>

/** The same reply with other data, which `read` makes from the old. */
export const mapReply = <Data, Read>(reply: Reply<Data>, read: (data: Data) => Read): Reply<Read> =>
  reply.ok ? { ...reply, data: read(reply.data) } : reply

/** Declares a call that is answered with a list. For an empty one, the services may answer without data. */
/* @__NO_SIDE_EFFECTS__ */
export const listEndpoint = <Sent extends object = {}, Entry = never>(spec: EndpointSpec) =>
  (async (data = {}, options = {}) => mapReply(await sendCall(spec, data, options), (list) => list ?? [])) as Call<
    Sent,
    Entry[]
  >

/** Whether nobody knows what the services would say. A refusal is an answer, too. */
export const isUnanswered = (reply: Reply<unknown>): reply is Unanswered => !reply.ok && reply.reason !== 'refused'

/** Drops answers to old questions: if a newer question was asked meanwhile, an older one gets `undefined`. */
export function latest<Question extends unknown[], Answer>(ask: (...question: Question) => Promise<Answer>) {
  let newest = 0
  return async (...question: Question) => {
    const number = ++newest
    const answer = await ask(...question)
    return number === newest ? answer : undefined
  }
}
