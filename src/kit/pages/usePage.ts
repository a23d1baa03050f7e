import { computed, inject, onBeforeUnmount, onMounted, type WritableComputedRef } from 'vue'
import { openedKey, runHooks, type Hooks, type Shown } from './opened'
import type { Page, Read } from './page'
import { forgetQuery, leave, topPage } from './stack'

/** The page that a component is in. Name the page to get the types of its query, state and answer. */
export function usePage<Takes extends object = {}, Answer = void, State = undefined>(
  _page?: Page<Takes, Answer, State>,
) {
  const opened = inject(openedKey)
  if (!opened) throw new Error('usePage() is for components inside a page')

  const on =
    <Name extends keyof Hooks>(name: Name) =>
    (hook: Hooks[Name]) => {
      opened.hooks[name].add(hook)
      onBeforeUnmount(() => opened.hooks[name].delete(hook))
    }
  const title: WritableComputedRef<string | undefined> = computed({
    get: () => opened.title,
    set: (value) => {
      opened.title = value
    },
  })

  return {
    /** For what is done for this page while another one may be on top. */
    opened,
    path: opened.path,
    query: opened.query as Read<Takes>,
    forgetQuery: () => forgetQuery(opened),
    /** What the opener handed over. Missing when the page was opened by its link. */
    state: opened.state as State | undefined,
    title,
    shown: computed(() => opened.shown),
    /** No other page covers this one. The app itself may be behind another app. */
    isOnTop: () => topPage.value === opened,
    /** Runs whenever the page comes to the front, now for the first time. */
    onShow(hook: (how: Shown) => void) {
      // A component that is created while other pages cover this one sees the page come back.
      let first = opened.shown || !opened.wasShown
      const run = (answered: boolean) => {
        hook({ first, answered })
        first = false
      }
      on('show')(run)
      onMounted(() => {
        if (opened.shown) run(false)
      })
    },
    onHide: on('hide'),
    onRefresh: on('refresh'),
    /** Loads everything on the page again, as pulling it down does. */
    refresh: () => Promise.allSettled(runHooks(opened, 'refresh')),
    /** Says on the page that something takes long, and lets the user try again, until the returned function is called. */
    showDelay(tryAgain: () => unknown) {
      opened.delays.add(tryAgain)
      return () => {
        opened.delays.delete(tryAgain)
      }
    },
    onScroll: on('scroll'),
    /** The part of the page that scrolls. */
    scroller: () => opened.scroller,
    /** Leaves the page with its answer. Tells whether the user hadn't left it before. */
    answer(value: Answer) {
      opened.answer = { value }
      return leave(opened)
    },
  }
}
