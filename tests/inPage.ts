import { createApp } from 'vue'
import { makeOpened, openedKey, tell } from '@/kit/pages/opened'

/** Runs a composable as a page would, without the rest of the app. */
export function inPage<Held>(use: () => Held) {
  const page = makeOpened('test/page')
  let held!: Held
  page.shown = true
  createApp({
    setup() {
      held = use()
      return () => null
    },
  }).provide(openedKey, page).mount(document.createElement('div'))

  return {
    ...held,
    comeBack: ({ answered = false } = {}) => tell(page, 'show', answered),
    pullDown: () => Promise.all(tell(page, 'refresh')),
  }
}
