import { onScopeDispose, ref, watch } from 'vue'
import { topPage, usePage } from '@/kit/pages'
import { hostConfig } from './services/hostConfig'
import { useSession } from './session'

/** The services send news when something of the user's has changed. They don't say what, so pages load again. */

const channelToken = import.meta.env.VITE_CHANNEL_TOKEN ?? 'demo'
const SHORTEST_PAUSE = 1000
const LONGEST_PAUSE = 60_000
/** When to load again after a load that failed, in ms. */
const NEXT_LOAD = 5000

/** How often there was news. */
const newsCount = ref(0)
const announceNews = () => {
  newsCount.value++
}

/** Keeps a connection open until the returned function is called. A new connection after a loss counts as news. */
function listenFor(userId: number) {
  let socket: WebSocket | undefined
  let pause = SHORTEST_PAUSE
  let nextTry: ReturnType<typeof setTimeout>

  function connect(isReconnecting = false) {
    const opened = (socket = new WebSocket(`${hostConfig.wssAddress}webSocket/uid/${userId}/token/${channelToken}`))
    opened.addEventListener('open', () => {
      pause = SHORTEST_PAUSE
      if (isReconnecting) announceNews()
    })
    opened.addEventListener('message', announceNews)
    opened.addEventListener('close', () => {
      if (opened !== socket) return
      // Some networks block such connections. There, pages load again from time to time.
      if (pause === LONGEST_PAUSE) announceNews()
      nextTry = setTimeout(connect, pause, true)
      pause = Math.min(2 * pause, LONGEST_PAUSE)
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
 * on a bad network. Returns a function that ends this.
 */
function listen(isShown: () => boolean | undefined, run: () => unknown) {
  listeners.value++
  const failures = ref(0)
  let lastCount = newsCount.value
  const stop = watch(
    () => (isShown() ? newsCount.value + failures.value : lastCount),
    async (count) => {
      lastCount = count
      if ((await run()) === false) setTimeout(() => failures.value++, NEXT_LOAD)
    },
  )
  return () => {
    stop()
    listeners.value--
  }
}

/** Runs whenever there is news for the user. If the page is covered by another, it runs when the page comes back. */
export function onNews(run: () => unknown) {
  const { shown } = usePage()
  onScopeDispose(listen(() => shown.value, run))
}

/** The same on whatever page the user is, until the returned function is called. */
export const onNewsAnywhere = (run: () => unknown) => listen(() => topPage.value?.shown, run)
