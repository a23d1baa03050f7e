import type { MessageKey } from '@/locale'
import type { EndpointSpec, Reply } from './wire'

export type { EndpointSpec, Reply }

interface CallOptions {
  /** Shows this text, and holds back taps, until the answer is there. */
  loading?: MessageKey
  /** What didn't work, in words for the user. The service's own reason goes before it. */
  otherwise?: MessageKey
  /** This time nobody waits for it, or needs to know what goes wrong. */
  silent?: true
  /** The country that it is about, where that isn't the user's. */
  countryCode?: string
}

type Call<Sent, Data> = {} extends Sent
  ? (data?: Sent, options?: CallOptions) => Promise<Reply<Data>>
  : (data: Sent, options?: CallOptions) => Promise<Reply<Data>>

type Carry = (spec: EndpointSpec, data: object, options: CallOptions) => Promise<Reply<unknown>>

let carry: Carry

/** Says how calls reach the services. */
export const carryCallsBy = (by: Carry) => {
  carry = by
}

/** A path of the services, with the types of what it takes and answers: nothing, where none is given. */
/* @__NO_SIDE_EFFECTS__ */
export const endpoint = <Sent extends object = {}, Data = null>(spec: EndpointSpec) =>
  ((data = {}, options = {}) => carry(spec, data, options)) as Call<Sent, Data>

/** A reply with what is read from its data. */
export const mapReply = <Data, Read>(reply: Reply<Data>, read: (data: Data) => Read): Reply<Read> =>
  reply.ok ? { ...reply, data: read(reply.data) } : reply

/** Of several questions only the newest one's answer counts: `undefined` comes back for one that was overtaken. */
export function latest<Question extends unknown[], Answer>(ask: (...question: Question) => Promise<Answer>) {
  let newest = 0
  return async (...question: Question) => {
    const mine = ++newest
    const answer = await ask(...question)
    return mine === newest ? answer : undefined
  }
}
