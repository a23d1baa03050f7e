import { beforeEach, expect, it, vi } from 'vitest'
import { ref } from 'vue'
import { isText } from '@/kit/device/storage'
import { withResolvers } from '@/kit/withResolvers'
import { inPage } from '../../../tests/inPage'
import type { Outcome } from './outcome'
import { useLoaded, type LoadOptions } from './useLoaded'

let session: Promise<unknown>
vi.mock('@/app/session', () => ({ hurryRenewal: () => undefined, renewMissingSession: () => undefined }))
vi.mock('@/app/waitFor', () => ({ waitFor: () => session }))
beforeEach(() => {
  session = Promise.resolve()
})

/** Lets everything happen that doesn't wait for an answer. */
const aMoment = () =>
  new Promise((resolve) => {
    setTimeout(resolve)
  })

/** A page that shows an answer of the services. The test decides when and what they answer. */
function start(options?: LoadOptions<string>) {
  const answers: ((answer: Outcome<string>) => void)[] = []
  const ask = vi.fn<() => Promise<Outcome<string>>>(
    () =>
      new Promise((resolve) => {
        answers.push(resolve)
      }),
  )
  const page = inPage(() => useLoaded(ask, options))
  const giveAnswer = async (question: number, answer: Outcome<string>) => {
    await vi.waitFor(() => expect(answers.length).toBeGreaterThan(question))
    answers[question]!(answer)
    await aMoment()
  }
  return {
    ...page,
    ask,
    answer: (question: number, data: string) => giveAnswer(question, { ok: true, data }),
    refuse: (question: number) => giveAnswer(question, { ok: false }),
    shown: () => [page.state.value, page.data.value],
  }
}

it('asks once there is a session, and only once if it was told to several times', async () => {
  const { promise, resolve } = withResolvers()
  session = promise
  const { answer, ask, load, shown } = start()
  const loaded = load()
  await aMoment()
  expect(ask).not.toHaveBeenCalled()
  resolve()
  await answer(0, 'soup')
  await loaded
  expect(ask).toHaveBeenCalledOnce()
  expect(shown()).toEqual(['done', 'soup'])
})

it('asks again what has failed when the phone has a network again', async () => {
  const { answer, refuse, shown } = start()
  await refuse(0)
  expect(shown()).toEqual(['failed', undefined])
  dispatchEvent(new Event('online'))
  await answer(1, 'soup')
  expect(shown()).toEqual(['done', 'soup'])
})

it('shows the newest answer, in whatever order they arrive, and the old one until then', async () => {
  const { answer, load, pullDown, refuse, shown } = start()
  expect(shown()).toEqual(['loading', undefined])
  await answer(0, 'soup')
  const first = load()
  await aMoment()
  const second = pullDown()
  expect(shown()).toEqual(['done', 'soup'])
  await answer(2, 'rice')
  await answer(1, 'tea')
  await Promise.all([first, second])
  expect(shown()).toEqual(['done', 'rice'])
  void load()
  await refuse(3)
  expect(shown()).toEqual(['done', 'rice'])
})

it('shows a failure only while there is nothing to show, and can be tried again', async () => {
  const { answer, ask, load, refuse, shown } = start()
  await refuse(0)
  expect(shown()).toEqual(['failed', undefined])
  ask.mockRejectedValueOnce(new TypeError('The answer is none'))
  const broken = load()
  expect(shown()).toEqual(['loading', undefined])
  await expect(broken).rejects.toThrow('none')
  expect(shown()).toEqual(['failed', undefined])
  void load()
  await answer(1, 'soup')
  expect(shown()).toEqual(['done', 'soup'])
})

it('after ten seconds the page offers to try again, and shows whichever answer comes first', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  const { answer, delays, refuse, shown } = start()
  const tryAgain = () => [...delays].forEach((tryAgain) => tryAgain())
  await vi.advanceTimersByTimeAsync(9000)
  expect(delays.size).toBe(0)
  await vi.advanceTimersByTimeAsync(2000)
  tryAgain()
  await aMoment()
  expect(delays.size).toBe(0)
  await vi.advanceTimersByTimeAsync(11_000)
  tryAgain()
  await refuse(1)
  expect(shown()).toEqual(['loading', undefined])
  await answer(0, 'soup')
  expect(shown()).toEqual(['done', 'soup'])
  await vi.advanceTimersByTimeAsync(11_000)
  expect(delays.size).toBe(0)
})

it("doesn't say that an extra takes long", async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const { delays } = start({ isExtra: true })
  await vi.advanceTimersByTimeAsync(11_000)
  expect(delays.size).toBe(0)
})

it.each([
  ['a plain return', 2, { onReturn: true }, {}],
  ['a return with an answer', 1, { onReturn: true }, { answered: true }],
  ["a return to a page that doesn't want it", 1, {}, {}],
] as const)('after %s it has loaded %i times', async (_, times, options, how) => {
  const { answer, ask, comeBack } = start(options)
  await answer(0, 'soup')
  comeBack(how)
  await aMoment()
  expect(ask).toHaveBeenCalledTimes(times)
})

it('shows at once what the device has kept under its key', async () => {
  const before = start({ kept: { as: 'menu-1', isSound: isText } })
  await before.answer(0, 'soup')

  const menu = ref('menu-1')
  const { answer, shown } = start({ kept: { as: menu, isSound: isText } })
  expect(shown()).toEqual(['done', 'soup'])
  await aMoment()
  menu.value = 'menu-2'
  await aMoment()
  expect(shown()).toEqual(['loading', undefined])
  await answer(1, 'rice')
  await answer(0, 'old soup')
  expect(shown()).toEqual(['done', 'rice'])
  menu.value = 'menu-1'
  await aMoment()
  expect(shown()).toEqual(['done', 'soup'])
})

it('keeps the parts of an answer under keys of their own, and shows them only if all are there', async () => {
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
