import type { Reply } from './http'

/** An accepted answer without data is a failure for a screen that has nothing to show then. */
export const needsData = <Data>(reply: Reply<Data | undefined>): Reply<Data> =>
  reply.ok && reply.data === undefined
    ? { ok: false, reason: 'failed', code: '', message: '', data: undefined }
    : (reply as Reply<Data>)
