import { expect, it, vi } from 'vitest'
import { usePagedList } from './usePagedList'

type Load = (page: number) => Promise<number[] | undefined>

const entries = Array.from({ length: 23 }, (_, index) => index)
const pageOf = (page: number) => entries.slice(page * 10 - 10, page * 10)

it('loads page after page in their order, each once, until a short one', async () => {
  const load = vi.fn<Load>(async (page) => pageOf(page))
  const list = usePagedList({ load, isLast: ({ length }) => length < 10 })
  for (let reached = 0; reached < 4; reached++) await Promise.all([list.loadMore(), list.loadMore()])
  expect(load.mock.calls).toEqual([[1], [2], [3]])
  expect(list.entries.value).toEqual(entries)
  expect(list.state.value).toBe('done')
})

it('ends with an empty page where no other rule is given', async () => {
  const list = usePagedList({ load: async (page) => pageOf(page) })
  for (let reached = 0; reached < 3; reached++) await list.loadMore()
  expect(list.state.value).toBe('idle')
  await list.loadMore()
  expect(list.state.value).toBe('done')
})

it('asks again for a page that failed, but only when the user wants it', async () => {
  const load = vi.fn<Load>(async (page) => pageOf(page))
  const list = usePagedList({ load })
  await list.loadMore()
  load.mockResolvedValueOnce(undefined)
  await list.loadMore()
  expect(list.state.value).toBe('failed')
  await list.loadMore()
  expect(load).toHaveBeenCalledTimes(2)
  await Promise.all([list.retry(), list.retry()])
  expect(list.entries.value).toEqual(entries.slice(0, 20))
})

it('begins anew without going blank, and drops the page that was still on its way', async () => {
  const answers: ((entries: string[]) => void)[] = []
  const list = usePagedList<string>({ load: () => new Promise((resolve) => { answers.push(resolve) }) })
  void list.loadMore()
  answers[0]!(['old'])
  await vi.waitFor(() => expect(list.state.value).toBe('idle'))
  void list.loadMore()
  const reloaded = list.reload()
  answers[1]!(['older'])
  await Promise.resolve()
  expect(list.entries.value).toEqual(['old'])
  answers[2]!(['new'])
  await reloaded
  expect(list.entries.value).toEqual(['new'])
})
