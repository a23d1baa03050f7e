import { beforeEach, expect, test, vi } from 'vitest'
import { throttle } from './timing'

beforeEach(() => void vi.useFakeTimers())

test('a throttled function runs at once and drops calls until the wait is over', () => {
  const run = vi.fn<(text: string) => void>()
  const add = throttle(run, 1500)
  add('first')
  vi.advanceTimersByTime(1499)
  add('dropped')
  vi.advanceTimersByTime(1)
  add('second')
  expect(run.mock.calls).toEqual([['first'], ['second']])
})
