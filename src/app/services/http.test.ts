/*
 * Checks calls to the services from the declared endpoint to what the user sees. Many tests start
 * the app with the demo services, where a fault can be set for one path, then make a call and
 * compare its reply, the request that was sent or the text on the screen. Others need no app, such
 * as those that give `readAnswer` a status and a text directly. To see the loading indicator, a
 * test starts the call first and awaits its answer only later.
 */
import { readFileSync } from 'node:fs'
import { describe, expect, it, vi } from 'vitest'
import type { Fault } from '#demo/server/faults'
import { startApp } from '../../../tests/startApp'

const PATH = 'zazoverevezur/member/card/getMemberCardConfig'

/** Starts the app with a call that answers the country's membership cards. */
async function startWithCall(fault?: Fault, spec = {}) {
  const app = await startApp()
  const { endpoint, latest } = await import('@/app/services/http')
  const { usePlace } = await import('@/app/place')
  const { useSession } = await import('@/app/session')
  usePlace().set({ countryCode: 'SG', city: 'Singapore' })
  useSession().accessToken = 'token-1'
  if (fault) app.demo.faults.set(PATH, fault)
  // The record may also hold calls that the app makes by itself, so tests look for their own call
  // by its content.
  const received = vi.spyOn(app.demo, 'fetch')
  const ask = endpoint<{ city?: string; near?: object }, string[]>({ base: 'hostName', get: PATH, ...spec })
  const tell = endpoint<{ city?: string }>({ base: 'hostName', post: PATH, ...spec })
  return { ...app, ask, endpoint, latest, received, tell, usePlace }
}

describe('every call ends with one outcome, and its loading indicator disappears', () => {
  // Without `okCodes` or `badCodes`, only code 1 or a flag for success is accepted, so 7 is a
  // refusal. `readAnswer` turns codes into texts, hence `'7'` in the reply.
  const refusal = { kind: 'refuse', message: 'Sold out', code: 7 } as const
  it.each<[string, Fault | undefined, object, string | undefined]>([
    ['accepted', undefined, { ok: true, data: expect.arrayContaining(['memberCard']) }, undefined],
    ['refused', refusal, { ok: false, reason: 'refused', code: '7', message: 'Sold out' }, 'Sold out'],
    ['failed', { kind: 'fail', message: 'Out of order' }, { ok: false, reason: 'failed' }, 'Out of order'],
    ['no answer but a page', { kind: 'garble' }, { ok: false, reason: 'failed' }, 'Request Failed'],
    ['dropped', { kind: 'drop' }, { ok: false, reason: 'unreachable' }, 'Request Failed'],
  ])('%s', async (_, fault, outcome, said) => {
    const { ask, screen } = await startWithCall(fault)
    const answer = ask({}, { loading: 'common.waiting' })
    await screen.findByText('Waiting...')
    expect(await answer).toMatchObject(outcome)
    await vi.waitFor(() => expect(screen.queryByText('Waiting...')).toBeNull())
    if (said) await screen.findByText(said)
  })

  it('never answered', async () => {
    const { ask, screen } = await startWithCall({ kind: 'never' })
    const timeout = new AbortController()
    // `send` passes this signal to `fetch`. Aborting it makes `fetch` reject, so `send` answers
    // `undefined`, which `readAnswer` reads as `unreachable`. The mock has to be in place before
    // the call, which takes its signal when it is sent.
    vi.spyOn(AbortSignal, 'timeout').mockImplementation((after) => {
      expect(after).toBe(60_000)
      return timeout.signal
    })
    const answer = ask({}, { loading: 'common.waiting' })
    await screen.findByText('Waiting...')
    timeout.abort()
    expect(await answer).toMatchObject({ ok: false, reason: 'unreachable' })
    await vi.waitFor(() => expect(screen.queryByText('Waiting...')).toBeNull())
  })
})

it.each<[Fault, string]>([
  [{ kind: 'refuse', message: 'Sold out' }, 'Sold out'],
  [{ kind: 'refuse', message: '' }, 'Save failed, please try again'],
  [{ kind: 'fail', message: 'NullPointerException' }, 'Save failed, please try again'],
  [{ kind: 'drop' }, 'Save failed, please try again'],
])('a call with its own text for failures says after %o: %s', async (fault, said) => {
  // A `quiet` call tells the user of a failure only if the caller has a text for it. The message
  // of a refusal goes before that text, unless it is empty. The message of a failed answer
  // doesn't.
  const { ask, screen } = await startWithCall(fault, { quiet: true })
  void ask({}, { otherwise: 'tips.saveFailed' })
  await screen.findByText(said)
})

it('tells the services who calls, from where and in which language', async () => {
  const { ask, received, tell, usePlace } = await startWithCall()
  usePlace().set({ latitude: 1.283702, longitude: 0, city: 'Hồ Chí Minh', country: '新加坡', countryCode: 'SG' })
  const near = { latitude: 1.3 }
  const sent = { city: 'Johor & Bahru', near, nothing: null }
  await ask(sent)
  await tell({ city: 'Ipoh' })

  const calls = received.mock.calls as [string, { method: string; headers: Record<string, string>; body: string }][]
  const [url, { headers }] = calls.find(([url]) => url.includes('near'))!
  const [, { body }] = calls.find(([, { method, body }]) => method === 'POST' && body.includes('Ipoh'))!
  // `queryOf` leaves out `nothing`, as it is null, and writes `near` as JSON. The `&` in the city
  // has to be encoded, or the value would end there.
  expect(Object.fromEntries(new URL(url).searchParams)).toEqual({
    accessToken: 'token-1',
    city: 'Johor & Bahru',
    near: '{"latitude":1.3}',
  })
  // A degree other than 0 becomes a text with eight decimals, so 1.283702 is written as
  // `"1.28370200"`, whereas 0 stays a number. Names are percent-encoded, and a missing one is an
  // empty text.
  expect(headers.markers).toBe(
    '{"latitude":"1.28370200","longitude":0,"city":"H%E1%BB%93%20Ch%C3%AD%20Minh","cityCode":"",'
      + '"country":"%E6%96%B0%E5%8A%A0%E5%9D%A1","countryCode":"SG","locale":"en","platform":"android"}',
  )
  expect(headers).toMatchObject({ accessToken: 'token-1', appPackageName: 'com.Vorlo.app', locale: 'en' })
  expect(JSON.parse(body)).toEqual({ accessToken: 'token-1', city: 'Ipoh' })
  // `questionOf` works on a copy, so the caller's object still has its null.
  expect(sent).toEqual({ city: 'Johor & Bahru', near, nothing: null })
})

it('sends only headers that the README asks the services to allow', async () => {
  const { received, tell } = await startWithCall(undefined, { namesPlatform: true })
  await tell()
  const sent = (received.mock.calls as unknown as [string, { headers: object }][]).flatMap(([, { headers }]) =>
    Object.keys(headers),
  )
  const [, allowed] = /^Access-Control-Allow-Headers: (.+)$/m.exec(readFileSync('README.md', 'utf8'))!
  expect(allowed!.split(', ')).toEqual(expect.arrayContaining(sent))
})

it('encodes a value in the path, and sends it only there', async () => {
  const { endpoint, received } = await startWithCall()
  const verify = endpoint<{ code: string; billCycle: string }>({
    base: 'hostName',
    get: 'code/:code/verify',
    quiet: true,
  })
  await verify({ code: '../A&B?', billCycle: 'monthly' })
  // The slash in the value becomes `%2F`, so it stays one segment of the path. `questionOf` then
  // deletes `code` from the data, which leaves only the token and `billCycle` for the query.
  expect(received.mock.calls.map(([url]) => url)).toContainEqual(
    expect.stringMatching(/\/code\/\.\.%2FA%26B%3F\/verify\?accessToken=token-1&billCycle=monthly$/),
  )
})

it('an answer with a successful code has still failed if its flag says so', async () => {
  const { readAnswer } = await import('./wire')
  const read = (text: string) => readAnswer({ base: 'apiAddress', okCodes: [2000] }, { status: 200, text }).ok
  expect([read('{"code":2000,"success":true}'), read('{"code":2000}'), read('{"code":2000,"success":false}')]).toEqual([
    true,
    true,
    false,
  ])
})

it("every answer tells the services' time, however wrong the phone's clock is", async () => {
  const { ask, demo } = await startWithCall()
  const { exactNow } = await import('../time/now')
  await ask()
  const wrong = (time: number) => Math.abs(time - Number(demo.world.clock.now()))
  expect(wrong(Date.now())).toBeGreaterThan(3_600_000)
  // Dates of the services are cut to whole seconds, so one answer fixes their time only to a range
  // of a second plus the time that the call took.
  expect(wrong(exactNow())).toBeLessThan(2000)
})

it('a missing number stays missing, but as the minimum of a flash sale it has a meaning', async () => {
  const { readAnswer } = await import('./wire')
  const numbers = ['balance', 'fee', 'seckillMinOrderAmount']
  // The reviver of `JSON.parse` drops `fee` by answering `undefined`. Nulls aren't converted,
  // though their names are in `numbers`, since `Number(null)` would make them 0.
  const text = '{"code":1,"data":{"balance":"4.50","fee":null,"seckillMinOrderAmount":null}}'
  expect(readAnswer({ base: 'hostName', numbers }, { status: 200, text }).data).toEqual({
    balance: 4.5,
    seckillMinOrderAmount: null,
  })
})

it.each(['[]', '{}', 'null', '"1"', '{"error":"Bad gateway"}'])(
  'an answer that says neither yes nor no counts as a failure: %s',
  async (text) => {
    const { readAnswer } = await import('./wire')
    expect(readAnswer({ base: 'hostName' }, { status: 200, text })).toMatchObject({ ok: false, reason: 'failed' })
  },
)

it('data without a code is an answer where only certain codes mean a refusal', async () => {
  const { readAnswer } = await import('./wire')
  const read = (text: string) => readAnswer({ base: 'hostName', badCodes: [0] }, { status: 200, text }).ok
  // The missing code becomes `NaN`, which isn't in `badCodes`, so even an empty list is accepted.
  // The second answer has no data either, and fails before its code is compared.
  expect([read('{"data":[]}'), read('{"error":"Bad gateway"}')]).toEqual([true, false])
})

it.each([
  [{ okCodes: [2001] }, 2001, true],
  [{ okCodes: [2001] }, 1, false],
  [{ badCodes: [0] }, 2001, true],
  [{ badCodes: [0] }, 0, false],
])('with %o the code %d means success: %s', async (spec, code, ok) => {
  // The fault only supplies the code, and the spec decides what it means. So a fault of the kind
  // `refuse` can end in success, as 2001 does here.
  const { ask } = await startWithCall({ kind: 'refuse', code, message: '' }, { ...spec, quiet: true })
  expect(await ask()).toMatchObject({ ok })
})

it('an accepted answer without data is an empty list for calls that ask for one', async () => {
  await startWithCall({ kind: 'refuse', code: 1, message: '' })
  const { listEndpoint } = await import('@/app/services/http')
  expect(await listEndpoint({ base: 'hostName', get: PATH })()).toMatchObject({ ok: true, data: [] })
})

it('a record without a picture has no address of one', async () => {
  const { pictureAddress } = await import('./hostConfig')
  expect(pictureAddress(undefined)).toBe('')
})

it('drops the answer to an old question when there is a newer one', async () => {
  const { latest } = await startWithCall()
  const answers: Record<string, (answer: string) => void> = {}
  const search = latest(
    (word: string) =>
      new Promise<string>((resolve) => {
        answers[word] = resolve
      }),
  )
  const [old, newer] = [search('ri'), search('rice')]
  // `ri` is question 1 and `rice` question 2. When `ribs` arrives, the newest number is 2, so the
  // first caller gets `undefined`.
  answers.rice!('fried rice')
  answers.ri!('ribs')
  expect(await Promise.all([old, newer])).toEqual([undefined, 'fried rice'])
})
