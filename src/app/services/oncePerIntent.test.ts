/*
 * Withdraws the same amount several times while the demo services fail in various ways, and
 * compares the request ids they received with the money that is left. An id has to stay the same
 * while the outcome is unknown, and to change once there was an answer or the time to repeat is
 * over.
 */
import { expect, it, vi } from 'vitest'
import type { Fault } from '#demo/server/faults'
import { startApp } from '../../../tests/startApp'

const PATH = 'wxapi/davidu/tixian'

/** Lin Mei withdraws money. What the services received is answered by id and amount. */
async function start() {
  const app = await startApp()
  await app.signIn('91234567')
  const { withdraw } = await import('@/wallet/services')
  const account = { user_id: 10_001, bankname: 'Tidewater Bank', cardnumber: '6225880013574471' }
  return {
    ...app,
    withdraw: (jine: string) => withdraw({ ...account, jine }),
    savings: app.demo.world.savings.get(10_001)!,
    ids: () =>
      app.demo.calls.flatMap(({ body, path }) =>
        path.endsWith(PATH) ? (body as { requestId: string }).requestId : [],
      ),
  }
}

it.each<Fault['kind']>(['lose', 'drop', 'fail', 'garble'])(
  'what is sent again after a lost answer keeps its id, also after a reload (%s)',
  async (kind) => {
    const first = await start()
    // Both calls before the restart meet the fault, and the third gets through.
    first.demo.faults.set(PATH, { kind, times: 2 })
    await first.withdraw('5')
    await first.withdraw('5')

    await startApp({ demo: first.demo })
    const { withdraw } = await import('@/wallet/services')
    const account = { user_id: 10_001, bankname: 'Tidewater Bank', cardnumber: '6225880013574471' }
    expect(await withdraw({ ...account, jine: '5' })).toMatchObject({ ok: true })
    expect(new Set(first.ids()).size).toBe(1)
    expect(first.savings.left).toBe(31.8)
  },
)

it('what the user wants again after an answer, or much later, has an id of its own', async () => {
  const { demo, ids, savings, withdraw } = await start()
  demo.faults.set(PATH, { kind: 'refuse', code: 1, times: 1 })
  await withdraw('5')
  await withdraw('5')
  await withdraw('5')
  demo.faults.set(PATH, { kind: 'drop', times: 1 })
  await withdraw('5')
  // Taken before the mock is set, which would otherwise call itself. An hour is beyond the ten
  // minutes in which a repetition keeps its id.
  const now = Date.now()
  vi.spyOn(Date, 'now').mockImplementation(() => now + 3_600_000)
  await withdraw('5')
  expect(new Set(ids()).size).toBe(5)
  // Compared with the 31.8 after a single withdrawal, two more of 5 were booked: three of the five
  // requests.
  expect(savings.left).toBe(21.8)
})
