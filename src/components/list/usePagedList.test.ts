import { expect, it, vi } from 'vitest'
import { inPage } from '../../../tests/inPage'
import type { Outcome } from './outcome'
import { usePagedList, type PagedOptions } from './usePagedList'

vi.mock('@/app/session', () => ({ renewMissingSession: () => undefined }))
vi.mock('@/app/waitFor', () => ({ waitFor: async () => undefined }))

type Ask = (page: number) => Promise<Outcome<number[]>>

const entries = Array.from({ length: 23 }, (_, index) => index)
const pageOf: Ask = async (page) => ({ ok: true, data: entries.slice(page * 10 - 10, page * 10) })

const start = (ask: Ask, options?: PagedOptions<number>) => inPage(() => usePagedList(ask, options))

it('loads each page once, in order, until a short one', async () => {
  const ask = vi.fn<Ask>(pageOf)
  const list = start(ask, { isLast: ({ length }) => length < 10 })
  for (let reached = 0; reached < 4; reached++) await Promise.all([list.loadMore(), list.loadMore()])
  expect(ask.mock.calls).toEqual([[1], [2], [3]])
  expect(list.entries.value).toEqual(entries)
  expect(list.state.value).toBe('done')
})

it('ends with an empty page unless another rule is given', async () => {
  const list = start(pageOf)
  for (let reached = 0; reached < 3; reached++) await list.loadMore()
  expect(list.state.value).toBe('idle')
  await list.loadMore()
  expect(list.state.value).toBe('done')
})

it('loads a page that failed again only when the user asks for it', async () => {
  const ask = vi.fn<Ask>(pageOf)
  const list = start(ask)
  await list.loadMore()
  ask.mockResolvedValueOnce({ ok: false })
  await list.loadMore()
  expect(list.state.value).toBe('failed')
  await list.loadMore()
  expect(ask).toHaveBeenCalledTimes(2)
  await Promise.all([list.retry(), list.retry()])
  expect(list.entries.value).toEqual(entries.slice(0, 20))
})

it('starts again without going blank, and drops a page that was still loading', async () => {
  const answers: ((entries: number[]) => void)[] = []
  const list = start(
    () =>
      new Promise((resolve) => {
        answers.push((data) => resolve({ ok: true, data }))
      }),
  )
  const answer = async (question: number, data: number[]) => {
    await vi.waitFor(() => expect(answers.length).toBeGreaterThan(question))
    answers[question]!(data)
  }
  await answer(0, [1])
  await vi.waitFor(() => expect(list.state.value).toBe('idle'))
  void list.loadMore()
  await vi.waitFor(() => expect(answers).toHaveLength(2))
  const pulled = list.pullDown()
  await answer(1, [2])
  await Promise.resolve()
  expect(list.entries.value).toEqual([1])
  await answer(2, [3])
  await pulled
  expect(list.entries.value).toEqual([3])
})

it('renews all pages that are shown, and goes on after them', async () => {
  let all = entries
  const list = start(async (page) => ({ ok: true, data: all.slice(page * 10 - 10, page * 10) }))
  await list.loadMore()
  await list.loadMore()
  all = all.filter((entry) => entry !== 4)
  void list.loadMore()
  await list.renew()
  expect(list.entries.value).toEqual(all)
  await list.loadMore()
  expect(list.entries.value).toEqual(all)
  expect(list.state.value).toBe('done')
})

it('shows the stored first page at once, and goes on after the new one', async () => {
  const before = start(pageOf, { kept: { as: 'numbers', isSound: Array.isArray } })
  await before.loadMore()
  await before.loadMore()

  const list = start(pageOf, { kept: { as: 'numbers', isSound: Array.isArray } })
  expect(list.entries.value).toEqual(entries.slice(0, 10))
  expect(list.state.value).toBe('loading')
  await list.loadMore()
  await list.loadMore()
  expect(list.entries.value).toEqual(entries.slice(0, 20))
})
