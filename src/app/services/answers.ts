import { mapReply, type Reply } from './http'

export type Ask<Question extends unknown[], Data> = (...question: Question) => Promise<Reply<Data>>

/** The same call, whose answers go through `read` first. So records are complete before anybody uses them. */
/* @__NO_SIDE_EFFECTS__ */
export const mapAnswers =
  <Question extends unknown[], Data, Read>(ask: Ask<Question, Data>, read: (data: Data) => Read) =>
  async (...question: Question) =>
    mapReply(await ask(...question), read)

/** The same call for those who can't do without data: they get an answer without it as a failure. */
/* @__NO_SIDE_EFFECTS__ */
export const needsData =
  <Question extends unknown[], Data>(ask: Ask<Question, Data | undefined>) =>
  async (...question: Question): Promise<Reply<Data>> => {
    const reply = await ask(...question)
    return reply.ok && reply.data === undefined
      ? { ok: false, reason: 'failed', code: '', message: '', data: undefined }
      : (reply as Reply<Data>)
  }
