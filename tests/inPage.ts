import { onTestFinished } from 'vitest'
import { createApp } from 'vue'
import { makeOpened, openedKey, runHooks } from '@/kit/pages/opened'

/** Runs a composable as a page would, without the rest of the app. */
export function inPage<Held>(use: () => Held) {
  const page = makeOpened('test/page')
  let held!: Held
  page.shown = true
  const app = createApp({
    setup() {
      held = use()
      return () => null
    },
  }).provide(openedKey, page)
  app.mount(document.createElement('div'))
  onTestFinished(() => app.unmount())

  return {
    ...held,
    comeBack: ({ answered = false } = {}) => runHooks(page, 'show', answered),
    pullDown: () => Promise.all(runHooks(page, 'refresh')),
  }
}
