import { platform } from '@/kit/device/phone'
import type { MessageKey } from '@/locale'
import type { Place } from '../place/store'
import { packageName, type Hosts } from './hostConfig'

/** What goes to the services and how their answers are read, whoever asks. */

type Base =
  | 'hostName'
  | 'loginPrefix'
  | {
      [Name in keyof Hosts]: Name extends `${string}Address` | 'commonurl' | 'qornotification' ? Name : never
    }[keyof Hosts]

export interface EndpointSpec {
  base: Base
  /** The path under the base. `:name` stands for a value of the call, which then goes nowhere else. */
  get?: string
  post?: string
  delete?: string
  /** The answer codes that mean success, where it isn't 1. */
  okCodes?: number[]
  /** The answer codes that mean a refusal, where any other one means success. */
  badCodes?: number[]
  /** The answer's `success` alone tells, whatever its code. */
  byFlag?: true
  /** The body is JSON all the same, but the service wants it under the name of a form. */
  asForm?: true
  /** The same under the name of a text. */
  asText?: true
  /** `header` keeps the session's token out of the query and the body, `none` sends none at all. */
  token?: 'header' | 'none'
  /** The caller words what goes wrong, or nobody needs to know. */
  quiet?: true
  /** The message of an accepted answer is for the user too. */
  tells?: true
  /** What every call shows while it waits, unless the caller says otherwise. */
  loading?: MessageKey
  /** In ms: so long an answer is waited for, where a minute is too long. */
  patience?: number
}

/** How a call ended. One of these comes back from every call, whatever happened on the way. */
export type Reply<Data> = { ok: true; data: Data; message: string } | Failure

export interface Failure {
  ok: false
  /** The service said no, answered with something else than an answer, or could not be reached in time. */
  reason: 'refused' | 'failed' | 'unreachable'
  code: string
  /** Of the response, where something else than an answer came. */
  status?: number
  message: string
  data: unknown
}

/** Who calls, from where and in which language. */
export interface Caller {
  hosts: Hosts
  accessToken: string
  place: Place
  locale: string
}

/** A question as it goes over the wire. */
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
  }
  return spec.post === undefined
    ? { url: url + queryOf(rest), method: spec.delete === undefined ? 'GET' : 'DELETE', headers, patience }
    : { url, method: 'POST', headers, patience, body: JSON.stringify(Array.isArray(data) ? data : rest) }
}

/** Records travel in a query as JSON. */
function queryOf(data: Record<string, unknown>) {
  const query = new URLSearchParams()
  for (const [key, value] of Object.entries(data)) {
    if (value != null) query.set(key, typeof value === 'object' ? JSON.stringify(value) : String(value))
  }
  const text = query.toString()
  return text && `?${text}`
}

/** Where the user is, which language and which phone: the header of every request. Headers carry no Chinese. */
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

/** What came back; nothing where the services couldn't be reached in time. */
export type Answer = { status: number; text: string } | undefined

export async function send({ url, patience = TIMEOUT, ...request }: Question): Promise<Answer> {
  try {
    const response = await fetch(url, { ...request, signal: AbortSignal.timeout(patience) })
    return { status: response.status, text: await response.text() }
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
  const body = parse(answer.text)
  const code = String(body?.code ?? '')
  if (status !== 200 || !body || (body.code ?? body.success) === undefined) {
    return { ok: false, reason: 'failed', code, status, message: body?.error ?? '', data: body?.data }
  }
  const message = body.message || body.msg || ''
  return accepted(body, spec)
    ? { ok: true, data: body.data, message }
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

function accepted({ code, success }: Envelope, { badCodes, byFlag, okCodes }: EndpointSpec) {
  if (badCodes) return !badCodes.includes(Number(code))
  if (okCodes) return okCodes.includes(Number(code)) && success !== false
  return (!byFlag && Number(code) === 1) || success === true || success === 'true' || success === 'success'
}
