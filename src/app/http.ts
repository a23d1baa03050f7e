import { platform } from '@/kit/device/phone'
import { showLoading, showToast } from '@/kit/dialogs'
import { locale, t, type MessageKey } from '@/locale'
import { hostConfig, packageName } from './hostConfig'
import { usePlace } from './place/store'
import { useSession } from './session/store'

type Base = 'hostName' | 'loginPrefix' | {
  [Name in keyof typeof hostConfig]: Name extends `${string}Address` | 'commonurl' | 'qornotification' ? Name : never
}[keyof typeof hostConfig]

export interface EndpointSpec {
  base: Base
  /** The path under the base. `:name` stands for a value of the call, which then goes nowhere else. */
  get?: string
  post?: string
  /** The answer codes that mean success, where it isn't 1. */
  okCodes?: number[]
  /** `header` keeps the session's token out of the query and the body, `none` sends none at all. */
  token?: 'header' | 'none'
  /** The caller words what goes wrong, or nobody needs to know. */
  quiet?: true
  /** The message of an accepted answer is for the user too. */
  tells?: true
  /** What every call shows while it waits, unless the caller says otherwise. */
  loading?: MessageKey
}

export interface CallOptions {
  /** Shows this text, and holds back taps, until the answer is there. */
  loading?: MessageKey
  /** What didn't work, in words for the user. The service's own reason goes before it. */
  otherwise?: MessageKey
  /** This time nobody waits for it, or needs to know what goes wrong. */
  silent?: true
}

/** How a call ended. One of these comes back from every call, whatever happened on the way. */
export type Reply<Data> = { ok: true; data: Data; message: string } | Failure

interface Failure {
  ok: false
  /** The service said no, answered with something else than an answer, or could not be reached in time. */
  reason: 'refused' | 'failed' | 'unreachable'
  code: string
  /** Of the response, where something else than an answer came. */
  status?: number
  message: string
  data: unknown
}

/** A reply with what is read from its data. */
export const mapReply = <Data, Read>(reply: Reply<Data>, read: (data: Data) => Read): Reply<Read> =>
  (reply.ok ? { ...reply, data: read(reply.data) } : reply)

/** The form of every answer of the services. */
interface Envelope {
  code?: string | number
  data?: unknown
  message?: string
  msg?: string
  success?: boolean | string
  error?: string
}

const TIMEOUT = 60_000

type Call<Sent, Data> = {} extends Sent
  ? (data?: Sent, options?: CallOptions) => Promise<Reply<Data>>
  : (data: Sent, options?: CallOptions) => Promise<Reply<Data>>

/** A path of the services, with the types of what it takes and answers: nothing, where none is given. */
export function endpoint<Sent extends object = {}, Data = null>(spec: EndpointSpec): Call<Sent, Data> {
  return async (data?: object, { loading = spec.loading, otherwise, silent }: CallOptions = {}) => {
    const done = !silent && loading && showLoading(loading)
    const reply = await send<Data>(spec, data)
    if (done) done()
    if (silent) return reply
    if (!reply.ok) {
      if (otherwise || !spec.quiet) tellFailure(reply, otherwise)
    } else if (spec.tells && reply.message) {
      showToast(reply.message)
    }
    return reply
  }
}

function tellFailure({ reason, message }: Failure, otherwise?: MessageKey) {
  const words = otherwise ?? (reason === 'unreachable' ? 'tips.requestFailed' : undefined)
  if (message && (reason === 'refused' || !words)) showToast(message)
  else if (words) showToast(t(words), { icon: 'error' })
}

async function send<Data>(spec: EndpointSpec, data: object = {}): Promise<Reply<Data>> {
  const token = spec.token === 'none' ? undefined : useSession().accessToken
  const rest: Record<string, unknown> = token && !spec.token ? { accessToken: token, ...data } : { ...data }
  const path = (spec.get ?? spec.post!).replace(/:(\w+)/g, (_, name: string) => {
    const value = encodeURIComponent(String(rest[name]))
    delete rest[name]
    return value
  })
  const url = hostConfig[spec.base] + path

  let response: Response
  let body: Envelope | null
  try {
    response = await fetch(spec.get === undefined ? url : url + queryOf(rest), {
      method: spec.get === undefined ? 'POST' : 'GET',
      headers: {
        'content-type': 'application/json',
        markers: markersHeader(),
        locale: locale.value,
        appPackageName: packageName,
        ...(token && { accessToken: token }),
      },
      body: spec.get === undefined ? JSON.stringify(rest) : undefined,
      signal: AbortSignal.timeout(TIMEOUT),
    })
    body = parse(await response.text())
  } catch {
    return { ok: false, reason: 'unreachable', code: '', message: '', data: undefined }
  }

  const code = String(body?.code ?? '')
  if (response.status !== 200 || !body) {
    return { ok: false, reason: 'failed', code, status: response.status, message: body?.error ?? '', data: body?.data }
  }
  const message = body.message || body.msg || ''
  return accepted(body, spec.okCodes)
    ? { ok: true, data: body.data as Data, message }
    : { ok: false, reason: 'refused', code, message, data: body.data }
}

function parse(text: string): Envelope | null {
  try {
    const body: unknown = JSON.parse(text)
    return typeof body === 'object' ? body : null
  } catch {
    return null
  }
}

function accepted({ code, success }: Envelope, okCodes?: number[]) {
  if (okCodes) return okCodes.includes(Number(code))
  return Number(code) === 1 || success === true || success === 'true' || success === 'success'
}

/** Records travel in a query as JSON. */
function queryOf(data: Record<string, unknown>) {
  const query = new URLSearchParams()
  for (const [key, value] of Object.entries(data)) {
    if (value !== undefined) query.set(key, typeof value === 'object' ? JSON.stringify(value) : String(value))
  }
  return query.size ? `?${query}` : ''
}

/** Where the user is, which language and which phone: the header of every request. Headers carry no Chinese. */
function markersHeader() {
  const { latitude, longitude, city, cityCode, country, countryCode } = usePlace()
  const position = (degrees: number) => (degrees ? Number(degrees).toFixed(8) : degrees)
  const name = (text: string | undefined) => encodeURIComponent(text ?? '')
  return JSON.stringify({
    latitude: position(latitude),
    longitude: position(longitude),
    city: name(city),
    cityCode: name(cityCode),
    country: name(country),
    countryCode: name(countryCode),
    locale: locale.value,
    platform: platform(),
  })
}

/** Of several questions only the newest one's answer counts: `undefined` comes back for one that was overtaken. */
export function latest<Asked extends unknown[], Answer>(ask: (...asked: Asked) => Promise<Answer>) {
  let newest = 0
  return async (...asked: Asked) => {
    const mine = ++newest
    const answer = await ask(...asked)
    return mine === newest ? answer : undefined
  }
}
