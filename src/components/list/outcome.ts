/** What a call to the services answers, as far as screens need it. Every `Reply` is one. */
export type Outcome<Data> = { ok: true; data: Data } | { ok: false; reason?: string; message?: string }

/** The answer for questions that the services would refuse anyway, so that they needn't be asked. */
export const refused = { ok: false, reason: 'refused' } as const

/** `idle`: nothing is loading, and there is more to load. */
export type LoadState = 'idle' | 'loading' | 'done' | 'failed'
