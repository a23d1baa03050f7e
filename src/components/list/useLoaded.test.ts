import { beforeEach, expect, it, vi } from 'vitest'
import { ref } from 'vue'
import { isText } from '@/kit/device/storage'
import { withResolvers } from '@/kit/withResolvers'
import { inPage } from '../../../tests/inPage'
import type { Outcome } from './useAsking'
import { useLoaded, type LoadOptions } from './useLoaded'

let session: Promise<unknown>
vi.mock('@/app/session', () => ({ whenReady: () => session }))
beforeEach(() => {
  session = Promise.resolve()
})

/** Lets everything happen that needs no answer. */
const aMoment = () =>
  new Promise((resolve) => {
    setTimeout(resolve)
  })

/** A page that shows what the services say, and the services' answers in the hands of the test. */
function start(options?: LoadOptions<string>) {
  const answers: ((answer: Outcome<string>) => void)[] = []
  const ask = vi.fn<() => Promise<Outcome<string>>>(
    () =>
      new Promise((resolve) => {
        answers.push(resolve)
      }),
  )
  const page = inPage(() => useLoaded(ask, options))
  const settle = async (question: number, answer: Outcome<string>) => {
    await vi.waitFor(() => expect(answers.length).toBeGreaterThan(question))
    answers[question]!(answer)
    await aMoment()
  }
  return {
    ...page,
    ask,
    answer: (question: number, data: string) => settle(question, { ok: true, data }),
    refuse: (question: number) => settle(question, { ok: false }),
    seen: () => [page.state.value, page.data.value],
  }
}

it('asks when there is a session, once, however often it was told to', async () => {
  const { promise, resolve } = withResolvers()
  session = promise
  const { answer, ask, load, seen } = start()
  const loaded = load()
  await aMoment()
  expect(ask).not.toHaveBeenCalled()
  resolve()
  await answer(0, 'soup')
  await loaded
  expect(ask).toHaveBeenCalledOnce()
  expect(seen()).toEqual(['done', 'soup'])
})

it('shows the newest answer, in whatever order they come, and what was there until then', async () => {
  const { answer, load, pullDown, refuse, seen } = start()
  expect(seen()).toEqual(['loading', undefined])
  await answer(0, 'soup')
  const first = load()
  await aMoment()
  const second = pullDown()
  expect(seen()).toEqual(['done', 'soup'])
  await answer(2, 'rice')
  await answer(1, 'tea')
  await Promise.all([first, second])
  expect(seen()).toEqual(['done', 'rice'])
  void load()
  await refuse(3)
  expect(seen()).toEqual(['done', 'rice'])
})

it('has failed only as long as there is nothing, and can be tried again', async () => {
  const { answer, ask, load, refuse, seen } = start()
  await refuse(0)
  expect(seen()).toEqual(['failed', undefined])
  ask.mockRejectedValueOnce(new TypeError('The answer is none'))
  const broken = load()
  expect(seen()).toEqual(['loading', undefined])
  await expect(broken).rejects.toThrow('none')
  expect(seen()).toEqual(['failed', undefined])
  void load()
  await answer(1, 'soup')
  expect(seen()).toEqual(['done', 'soup'])
})

it.each([
  ['a plain return', 2, { onReturn: true }, {}],
  ['a return with an answer', 1, { onReturn: true }, { answered: true }],
  ["a return to a page that doesn't want it", 1, {}, {}],
] as const)('after %s it has asked %i times', async (_, times, options, how) => {
  const { answer, ask, comeBack } = start(options)
  await answer(0, 'soup')
  comeBack(how)
  await aMoment()
  expect(ask).toHaveBeenCalledTimes(times)
})

it('stands at once as it was last seen, each thing for itself', async () => {
  const before = start({ kept: { as: 'menu-1', isSound: isText } })
  await before.answer(0, 'soup')

  const menu = ref('menu-1')
  const { answer, seen } = start({ kept: { as: menu, isSound: isText } })
  expect(seen()).toEqual(['done', 'soup'])
  await aMoment()
  menu.value = 'menu-2'
  await aMoment()
  expect(seen()).toEqual(['loading', undefined])
  await answer(1, 'rice')
  await answer(0, 'old soup')
  expect(seen()).toEqual(['done', 'rice'])
  menu.value = 'menu-1'
  await aMoment()
  expect(seen()).toEqual(['done', 'soup'])
})

it('keeps the parts of one answer apart, and needs all of them to stand', async () => {
  const icons = { large: ['soup'], small: ['tea'] }
  const open = () =>
    inPage(() =>
      useLoaded(async () => ({ ok: true, data: icons }), {
        kept: {
          as: { large: 'icons', small: 'twoicons' },
          isSound: ({ large, small }) => large.every(isText) && small.every(isText),
        },
      }),
    )
  await open().load()
  expect({ ...localStorage }).toEqual({ icons: '["soup"]', twoicons: '["tea"]' })
  expect(open().data.value).toEqual(icons)
  localStorage.removeItem('twoicons')
  expect(open().data.value).toBeUndefined()
})
