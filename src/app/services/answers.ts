import { mapReply, type Reply } from './http'

export type Ask<Question extends unknown[], Data> = (...question: Question) => Promise<Reply<Data>>

/** A call whose answers go through `read` first, so that records are complete before anybody uses them. */
/* @__NO_SIDE_EFFECTS__ */
export const mapAnswers =
  <Question extends unknown[], Data, Read>(ask: Ask<Question, Data>, read: (data: Data) => Read) =>
  async (...question: Question) =>
    mapReply(await ask(...question), read)

/** A call for those who can't do without data: they get an answer without it as a failure. */
/* @__NO_SIDE_EFFECTS__ */
export const needsData =
  <Question extends unknown[], Data>(ask: Ask<Question, Data | undefined>) =>
  async (...question: Question): Promise<Reply<Data>> => {
    const reply = await ask(...question)
    return reply.ok && reply.data === undefined
      ? { ok: false, reason: 'failed', code: '', message: '', data: undefined }
      : (reply as Reply<Data>)
  }

/**
 * A call to a service that only adds something, such as a fee or a label, so that the app goes on without it. If it
 * refuses, is out of order or answers without data, the answer is `nothing`. Only a service that can't be reached is a failure.
 */
/* @__NO_SIDE_EFFECTS__ */
export const optional =
  <Question extends unknown[], Data>(ask: Ask<Question, Data>, nothing: NonNullable<Data>) =>
  async (...question: Question): Promise<Reply<NonNullable<Data>>> => {
    const reply = await ask(...question)
    if (reply.reason === 'unreachable') return reply
    return { ok: true, data: (reply.ok && reply.data) || nothing, message: reply.message }
  }
