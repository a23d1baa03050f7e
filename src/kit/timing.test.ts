import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { debounce, throttle } from './timing'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('a burst of calls runs once, with the last arguments', () => {
  const run = vi.fn<(text: string) => void>()
  const search = debounce(run, 800)
  search('n')
  vi.advanceTimersByTime(799)
  search('noodles')
  vi.advanceTimersByTime(799)
  expect(run).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect(run.mock.calls).toEqual([['noodles']])
})

test('running at once drops the waiting call', () => {
  const run = vi.fn<(text: string) => void>()
  const search = debounce(run)
  search('noodl')
  search.now('noodles')
  vi.runAllTimers()
  expect(run.mock.calls).toEqual([['noodles']])
})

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
