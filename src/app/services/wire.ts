import { platform } from '@/kit/device/phone'
import type { MessageKey } from '@/locale'
import type { Place } from '../place/store'
import type { Lead } from '../time/now'
import { packageName, type Hosts } from './hostConfig'

/** How requests to the services are written, and how their answers are read. */

type Base =
  | 'hostName'
  | 'loginPrefix'
  | {
      [Name in keyof Hosts]: Name extends `${string}Address` | 'commonurl' ? Name : never
    }[keyof Hosts]

export interface EndpointSpec {
  base: Base
  /** The path under the base. `:name` is replaced by a value of the call, which isn't sent anywhere else then. */
  get?: string
  post?: string
  delete?: string
  /** The codes that mean success, if that isn't 1 alone. */
  okCodes?: number[]
  /** The codes that mean a refusal. Any other code means success then, and so does data without a code. */
  badCodes?: number[]
  /**
   * Fields of the answer, and of all records in it, that are numbers or lists of numbers. The services may write numbers as
   * texts. `data` is the whole answer.
   */
  numbers?: readonly string[]
  /** Only `success` says whether the call succeeded, not the code. */
  byFlag?: true
  /** The service expects the content type of a form, though the body is JSON. */
  asForm?: true
  /** The service expects the content type of a text, though the body is JSON. */
  asText?: true
  /** The service also expects the phone's system in a header of its own. */
  namesPlatform?: true
  /** `header` sends the session's token only in the header, not in the query or the body. `none` doesn't send it. */
  token?: 'header' | 'none'
  /** Whoever signs in needs this call. So if it is refused, that isn't because a session has ended. */
  forSigningIn?: true
  /** The user isn't told of failures, unless the caller has a text for them. */
  quiet?: true
  /** The text that is shown while the call waits, unless the caller gives another. */
  loading?: MessageKey
  /** How long to wait for the answer, in ms. A minute unless given. */
  patience?: number
}

/** How a call ended. Every call answers one of these, and never throws. */
export type Reply<Data> = { ok: true; data: Data; message: string; reason?: undefined } | Failure

export type Failure = WithoutData<'refused'> | Unanswered

/** Nobody knows what the service would say. `failed`: its answer makes no sense. `unreachable`: there was none in time. */
export type Unanswered = WithoutData<'failed' | 'unreachable'>

interface WithoutData<Reason> {
  ok: false
  reason: Reason
  code: string
  /** The response's status, if the call failed. */
  status?: number
  message: string
  data: unknown
}

/** Everything about the caller that requests contain. */
export interface Caller {
  hosts: Hosts
  accessToken: string
  place: Place
  locale: string
}

/** A request as it is sent. */
export interface Question {
  url: string
  method: 'GET' | 'POST' | 'DELETE'
  headers: Record<string, string>
  body?: string
  patience?: number
}

export function questionOf(spec: EndpointSpec, data: object, caller: Caller): Question {
  const accessToken = spec.token === 'none' ? '' : caller.accessToken
  const rest: Record<string, unknown> = accessToken && !spec.token ? { accessToken, ...data } : { ...data }
  const path = (spec.get ?? spec.post ?? spec.delete!).replace(/:(\w+)/g, (_, name: string) => {
    const value = encodeURIComponent(String(rest[name]))
    delete rest[name]
    return value
  })
  const url = caller.hosts[spec.base] + path
  const { patience } = spec
  const headers = {
    'content-type': spec.asText ? 'text/plain' : spec.asForm ? 'application/x-www-form-urlencoded' : 'application/json',
    markers: markersOf(caller),
    locale: caller.locale,
    appPackageName: packageName,
    ...(accessToken && { accessToken }),
    ...(spec.namesPlatform && { platform: platform() }),
  }
  return spec.post === undefined
    ? { url: url + queryOf(rest), method: spec.delete === undefined ? 'GET' : 'DELETE', headers, patience }
    : { url, method: 'POST', headers, patience, body: JSON.stringify(Array.isArray(data) ? data : rest) }
}

/** Writes a query. Objects in it are written as JSON. */
function queryOf(data: Record<string, unknown>) {
  const query = new URLSearchParams()
  for (const [key, value] of Object.entries(data)) {
    if (value != null) query.set(key, typeof value === 'object' ? JSON.stringify(value) : String(value))
  }
  const text = query.toString()
  return text && `?${text}`
}

/** The header with the user's place, language and phone. Names are encoded, as headers can't contain Chinese. */
function markersOf({ locale, place }: Caller) {
  const position = (degrees: number) => (degrees ? Number(degrees).toFixed(8) : degrees)
  const name = (text: string | undefined) => encodeURIComponent(text ?? '')
  return JSON.stringify({
    latitude: position(place.latitude),
    longitude: position(place.longitude),
    city: name(place.city),
    cityCode: name(place.cityCode),
    country: name(place.country),
    countryCode: name(place.countryCode),
    locale,
    platform: platform(),
  })
}

const TIMEOUT = 60_000

/** The response. Missing if there was none in time. */
export type Answer = { status: number; text: string; lead?: Lead } | undefined

/** How far a date of the services is ahead of the phone's clock. Their dates are cut to whole seconds. */
function leadOf(date: string | null, askedAt: number): Lead | undefined {
  const second = Date.parse(date ?? '')
  return second ? [second - Date.now(), second + 1000 - askedAt] : undefined
}

export async function send({ url, patience = TIMEOUT, ...request }: Question): Promise<Answer> {
  const askedAt = Date.now()
  try {
    // With a cache, the browser would hold back a repeated question until the first one is answered.
    const response = await fetch(url, { ...request, cache: 'no-store', signal: AbortSignal.timeout(patience) })
    const lead = leadOf(response.headers.get('date'), askedAt)
    return { status: response.status, text: await response.text(), lead }
  } catch {
    return undefined
  }
}

/** The form of every answer of the services. */
interface Envelope {
  code?: string | number
  data?: unknown
  message?: string
  msg?: string
  success?: boolean | string
  error?: string
}

export function readAnswer(spec: EndpointSpec, answer: Answer): Reply<unknown> {
  if (!answer) return { ok: false, reason: 'unreachable', code: '', message: '', data: undefined }
  const { status } = answer
  const body = parse(answer.text, spec.numbers)
  const code = String(body?.code ?? '')
  if (status !== 200 || !body || (body.code ?? body.success ?? (spec.badCodes && body.data)) === undefined) {
    return { ok: false, reason: 'failed', code, status, message: body?.error ?? '', data: body?.data }
  }
  const message = body.message || body.msg || ''
  return accepted(body, spec)
    ? { ok: true, data: body.data, message }
    : { ok: false, reason: 'refused', code, message, data: body.data }
}

/** `null` is the same as a missing field, but as the minimum of a cart with flash-sale goods it has a meaning of its own. */
const leaveOutNull = (name: string, value: unknown) =>
  value === null && name !== 'seckillMinOrderAmount' ? undefined : value

const toNumbers = (value: unknown) => (Array.isArray(value) ? value.map(Number) : Number(value))

function parse(text: string, numbers: readonly string[] = []): Envelope | null {
  try {
    const body: unknown = JSON.parse(text, (name, value) =>
      value && numbers.includes(name) ? toNumbers(value) : leaveOutNull(name, value),
    )
    return typeof body === 'object' ? body : null
  } catch {
    return null
  }
}

function accepted({ code, success }: Envelope, { badCodes, byFlag, okCodes }: EndpointSpec) {
  if (badCodes) return !badCodes.includes(Number(code))
  if (okCodes) return okCodes.includes(Number(code)) && success !== false
  return (!byFlag && Number(code) === 1) || success === true || success === 'true' || success === 'success'
}
