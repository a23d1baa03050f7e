import { onScopeDispose, ref, watch } from 'vue'
import { topPage, usePage } from '@/kit/pages'
import { atMost, PATIENCE } from '@/kit/timing'
import { hostConfig } from './services/hostConfig'
import { useSession } from './session'

/** The services send news when something of the user's has changed. They don't say what, so pages load again. */

const channelToken = import.meta.env.VITE_CHANNEL_TOKEN ?? 'demo'
/** All times are in ms. Whatever fails again is tried ever more slowly, up to the longest pause. */
const FIRST_PAUSE = 1000
const LONGEST_PAUSE = 60_000
/** Services may accept a connection and end it at once. Only one that lasts longer than this counts as good. */
const GOOD_CONNECTION = 30_000
/** When the services restart, all phones lose their connection at once. They come back one by one within this time. */
const RETURN_WITHIN = 10_000
/** When to load again after a load that failed. */
const NEXT_LOAD = 5000

const longer = (pause: number) => Math.min(2 * pause, LONGEST_PAUSE)

/** How often there was news. */
const newsCount = ref(0)
const announceNews = () => {
  newsCount.value++
}

/** Keeps a connection open until the returned function is called. A new connection after a loss counts as news. */
function listenFor(userId: number) {
  let socket: WebSocket | undefined
  let pause = FIRST_PAUSE
  let nextTry: ReturnType<typeof setTimeout>

  function connect(isReconnecting = false) {
    const opened = (socket = new WebSocket(`${hostConfig.wssAddress}webSocket/uid/${userId}/token/${channelToken}`))
    let openSince = Infinity
    // Some networks don't refuse such connections, but never answer.
    setTimeout(() => openSince === Infinity && opened.close(), PATIENCE)
    opened.addEventListener('open', () => {
      openSince = Date.now()
      if (isReconnecting) announceNews()
    })
    opened.addEventListener('message', announceNews)
    opened.addEventListener('close', () => {
      if (opened !== socket) return
      const wasGood = Date.now() - openSince > GOOD_CONNECTION
      if (wasGood) pause = FIRST_PAUSE
      // Some networks block such connections. There, pages load again from time to time.
      else if (pause === LONGEST_PAUSE) announceNews()
      nextTry = setTimeout(connect, wasGood ? Math.random() * RETURN_WITHIN : pause, true)
      pause = longer(pause)
    })
  }
  connect()

  function disconnect() {
    const last = socket
    socket = undefined
    clearTimeout(nextTry)
    last?.close(1000)
  }

  /** After a change of network or a sleep, the connection may be dead though it looks open. */
  function reconnect() {
    if (document.hidden) return
    disconnect()
    connect(true)
  }
  const listening = new AbortController()
  const { signal } = listening
  addEventListener('online', reconnect, { signal })
  document.addEventListener('visibilitychange', reconnect, { signal })

  return () => {
    listening.abort()
    disconnect()
  }
}

/** The number of components that listen. While there are any and a user is signed in, there is one connection. */
const listeners = ref(0)
watch(
  () => listeners.value > 0 && useSession().userId,
  (userId, _, onCleanup) => {
    if (userId) onCleanup(listenFor(userId))
  },
)

/**
 * Runs whenever there is news and `isShown`, or as soon as it is, and again soon if it answers `false`: the news may be lost
 * on a bad network. What comes during a run waits for its end, as a second one would make the first useless. Returns a function
 * that ends this.
 */
function listen(isShown: () => boolean | undefined, run: () => unknown) {
  listeners.value++
  const isRunning = ref(false)
  const triesAgain = ref(0)
  let lastCount = newsCount.value
  let pause = NEXT_LOAD
  let nextTry: ReturnType<typeof setTimeout>

  const stop = watch(
    () => (isShown() && !isRunning.value ? newsCount.value + triesAgain.value : lastCount),
    async (count) => {
      lastCount = count
      clearTimeout(nextTry)
      const outcome = Promise.resolve(run())
      isRunning.value = true
      // An answer that got lost may keep it waiting for a minute.
      await atMost(NEXT_LOAD, outcome).finally(() => {
        isRunning.value = false
      })
      if ((await outcome) !== false) {
        pause = NEXT_LOAD
        return
      }
      clearTimeout(nextTry)
      nextTry = setTimeout(() => triesAgain.value++, pause)
      pause = longer(pause)
    },
  )
  return () => {
    stop()
    clearTimeout(nextTry)
    listeners.value--
  }
}

/** Runs whenever there is news for the user. If the page is covered by another, it runs when the page comes back. */
export function onNews(run: () => unknown) {
  const { shown } = usePage()
  onScopeDispose(listen(() => shown.value, run))
}

/** Runs whenever there is news for the user, on whatever page they are, until the returned function is called. */
export const onNewsAnywhere = (run: () => unknown) => listen(() => topPage.value?.shown, run)
