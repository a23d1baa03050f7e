import { expect, it, vi } from 'vitest'

const start = async () => (await import('./handOver')).handOver

it('a message survives a reload, and can be taken once', async () => {
  const paid = { kind: 'group', orderTransactionId: 7, userId: 1 } as const
  const before = await start()
  before.put('paidOrder', { orderTransactionId: 6, userId: 1 })
  before.put('paidOrder', paid)
  vi.resetModules()
  const { take } = await start()
  expect([take('paidOrder'), take('paidOrder'), take('boughtVouchers')]).toEqual([paid, undefined, undefined])
})

it('a message that nobody has read in time is forgotten', async () => {
  const { put, read } = await start()
  put('paidOrder', { orderTransactionId: 7, userId: 1 })
  vi.setSystemTime(Date.now() + 61 * 60_000)
  expect(read('paidOrder')).toBeUndefined()
})
