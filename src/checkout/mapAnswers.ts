import { mapReply, type Reply } from '@/app/services/http'

/** The same call, whose answers go through `read` first. So records are complete before anybody uses them. */
/* @__NO_SIDE_EFFECTS__ */
export const mapAnswers =
  <Question extends unknown[], Data, Read>(
    ask: (...question: Question) => Promise<Reply<Data>>,
    read: (data: Data) => Read,
  ) =>
  async (...question: Question) =>
    mapReply(await ask(...question), read)
