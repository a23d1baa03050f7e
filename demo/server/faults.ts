import { refusal } from './answer.ts'

/** How an endpoint misbehaves. */
export interface Fault {
  kind: 'refuse' | 'fail' | 'garble' | 'drop' | 'lose' | 'delay' | 'never'
  /** For how many calls. Without a number it stays until it is cleared. */
  times?: number
  /** The text of a refusal or a failure. */
  message?: string
  code?: string | number
  milliseconds?: number
}

/** The faults by path. The end of a path is enough: `order/submit`. */
export type Faults = Map<string, Fault>

type Answer = (fault: Fault, asUsual: () => Promise<Response>) => Response | Promise<Response>

const json = (body: unknown, status = 200) =>
  new Response(JSON.stringify(body), { status, headers: { 'content-type': 'application/json' } })

const pause = (milliseconds: number) =>
  new Promise((resolve) => {
    setTimeout(resolve, milliseconds)
  })

const answers: Record<Fault['kind'], Answer> = {
  refuse: ({ message = 'Refused by a lever', code }) => json(refusal(message, code)),
  fail: ({ message = 'Failed by a lever' }) => json({ error: message }, 500),
  garble: () => new Response('<html>502 Bad Gateway', { headers: { 'content-type': 'application/json' } }),
  drop: () => Promise.reject(new TypeError('Failed to fetch')),
  lose: async (_, asUsual) => {
    await asUsual()
    throw new TypeError('Failed to fetch')
  },
  delay: async ({ milliseconds = 3000 }, asUsual) => {
    await pause(milliseconds)
    return asUsual()
  },
  never: () => new Promise(() => {}),
}

export const faultKinds = Object.keys(answers)

export const answerWith: Answer = (fault, asUsual) => answers[fault.kind](fault, asUsual)

/** The fault for this call, if there is one. It counts the call. */
export function takeFault(faults: Faults, path: string) {
  const found = [...faults].find(([end]) => path.endsWith(`/${end.replace(/^\//, '')}`))
  if (!found) return
  const [end, fault] = found
  if (fault.times === undefined) return fault
  if (fault.times > 1) faults.set(end, { ...fault, times: fault.times - 1 })
  else faults.delete(end)
  return fault
}
