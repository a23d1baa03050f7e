import { onTestFinished } from 'vitest'
import { createApp } from 'vue'
import { makeOpened, openedKey, runHooks } from '@/kit/pages/opened'

/** Runs a composable in a page, without the rest of the app. */
export function inPage<Result>(use: () => Result) {
  const page = makeOpened('test/page')
  let result!: Result
  page.shown = true
  const app = createApp({
    setup() {
      result = use()
      return () => null
    },
  }).provide(openedKey, page)
  app.mount(document.createElement('div'))
  onTestFinished(() => app.unmount())

  return {
    ...result,
    comeBack: ({ answered = false } = {}) => runHooks(page, 'show', answered),
    delays: page.delays,
    pullDown: () => Promise.all(runHooks(page, 'refresh')),
  }
}
