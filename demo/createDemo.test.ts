// @vitest-environment node
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { createDemo, subsystems } from './createDemo.ts'
import type { Subsystem } from './server/subsystem.ts'

const cards = '/zazoverevezur/member/card/getMemberCardConfig'
/**
 * The city is percent-encoded within the JSON, because a header value can't hold every Unicode
 * character.
 */
const phoneIn = (countryCode: string) => ({
  headers: { markers: JSON.stringify({ countryCode, city: 'S%C3%A3o%20X' }) },
})

test("The phone's country decides which paid cards are on sale", async () => {
  const { fetch } = createDemo()
  const kindsIn = async (country: string) => (await fetch(cards, phoneIn(country))).json()
  expect(await kindsIn('SG')).toMatchObject({ code: '1', data: expect.arrayContaining(['memberCard']) })
  expect(await kindsIn('KH')).toMatchObject({ code: '1', data: null })
})

test('A fault lasts for as many calls as it was set for', async () => {
  const { fetch, faults, calls } = createDemo()
  const ask = () => fetch(cards, phoneIn('SG'))
  // The last part of the path is enough to name a service here, while the abort test below uses
  // the whole path. With `times: 2` the first two calls are refused and the third gets the usual
  // answer.
  faults.set('getMemberCardConfig', { kind: 'refuse', message: 'Closed', times: 2 })
  expect(await (await ask()).json()).toMatchObject({ code: '0', message: 'Closed' })
  expect(await (await ask()).json()).toMatchObject({ code: '0' })
  expect(await (await ask()).json()).toMatchObject({ code: '1' })

  // Without `times` the fault outlasts a single call, so both calls get 500 until the next `set`
  // replaces it.
  faults.set('getMemberCardConfig', { kind: 'fail' })
  expect((await ask()).status).toBe(500)
  expect((await ask()).status).toBe(500)
  faults.set('getMemberCardConfig', { kind: 'garble' })
  await expect((await ask()).json()).rejects.toThrow(SyntaxError)
  faults.set('getMemberCardConfig', { kind: 'drop' })
  await expect(ask()).rejects.toThrow(TypeError)
  faults.clear()
  expect((await ask()).status).toBe(200)
  // A refusal is told by the `code` in the body, so refused calls count as 200, and so does the
  // garbled one. The dropped call rejects before any status is noted, which leaves `undefined`,
  // but it is still listed.
  expect(calls.map(({ status }) => status)).toEqual([200, 200, 200, 500, 500, 200, undefined, 200])
})

test('A call that is never answered can be aborted', async () => {
  const { fetch, faults } = createDemo()
  faults.set(cards, { kind: 'never' })
  const leaving = new AbortController()
  const answer = fetch(cards, { signal: leaving.signal })
  const waiting = Symbol('waiting')
  const soon = new Promise((resolve) => {
    setTimeout(resolve, 30, waiting)
  })
  // The symbol can only win the race if the answer is still pending after 30 ms.
  expect(await Promise.race([answer, soon])).toBe(waiting)
  leaving.abort(new Error('Left'))
  await expect(answer).rejects.toThrow('Left')
})

test('Levers over HTTP move the clock, push to phones and restart the world', async () => {
  const { fetch, sockets, calls, world } = createDemo({ now: '2025-03-07T19:05+08:00' })
  const pull = async (lever: string, body?: object) =>
    (await fetch(`/demo/${lever}`, { method: 'POST', body: JSON.stringify(body) })).json()
  const heard: string[] = []
  const disconnect = sockets.connect(7, (message) => heard.push(message))

  // 19:05 at +08:00 is 11:05 in UTC, and 90 minutes later it is 12:35.
  expect((await pull('clock', { minutes: 90 })).now).toMatch(/^2025-03-07T12:35/)
  expect(await pull('clock', { time: 'soon' })).toEqual({ error: 'Not a time: soon' })
  expect((await pull('messages', { userId: '7' })).reached).toBe(1)
  disconnect()
  expect((await pull('messages', { userId: 7 })).reached).toBe(0)
  expect(heard).toHaveLength(1)

  await pull('faults', { path: cards, kind: 'drop' })
  await pull('restart')
  expect((await fetch(cards)).status).toBe(200)
  // Only the call for the cards is counted: `restart` emptied the list, and pulling levers isn't
  // recorded. The 200 above shows that the dropping fault went too.
  expect(calls).toHaveLength(1)
  expect(new Date(world.clock.now()).toISOString()).toMatch(/^2025-03-07T11:05/)
})

test('No two folders have the same path, lever or element id', () => {
  const { world } = createDemo()
  const namesIn = ({ services, pictures, levers }: Subsystem) => [
    ...[services?.(world), pictures].flatMap(
      (server) => server?.routes.map(({ method, path }) => `${method} ${path}`) ?? [],
    ),
    ...Object.keys(levers?.pull ?? {}).map((name) => `the lever ${name}`),
    ...Object.keys(levers?.show?.(world) ?? {}).map((name) => `the state's ${name}`),
    ...(levers ? (readFileSync(levers.page, 'utf8').match(/ id="[^"]+"/g) ?? []) : []),
  ]
  // The set merges repeats within one folder, so that only names shared between folders are left
  // to be found.
  const names = subsystems.flatMap((subsystem) => [...new Set(namesIn(subsystem))])
  // Keeps the second and later occurrences, so a failure prints the very names that clash.
  expect(names.filter((name, i) => names.indexOf(name) !== i)).toEqual([])
})
