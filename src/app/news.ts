import { onScopeDispose, ref, watch } from 'vue'
import { usePage } from '@/kit/pages'
import { hostConfig } from './services/hostConfig'
import { useSession } from './session'

/** The services' word to a user that something of his has changed. It doesn't say what: whoever shows it asks anew. */

const { VITE_CHANNEL_TOKEN: channelToken = 'demo' } = import.meta.env
const SHORTEST_PAUSE = 1000
const LONGEST_PAUSE = 60_000

const heard = ref(0)
const tell = () => {
  heard.value++
}

/** Listens until the function that it gives is called. After a loss it comes back, and something may have been missed. */
function listenFor(userId: number) {
  let socket: WebSocket | undefined
  let pause = SHORTEST_PAUSE
  let nextTry: ReturnType<typeof setTimeout>

  function connect(isBack = false) {
    const mine = (socket = new WebSocket(`${hostConfig.wssAddress}webSocket/uid/${userId}/token/${channelToken}`))
    mine.addEventListener('open', () => {
      pause = SHORTEST_PAUSE
      if (isBack) tell()
    })
    mine.addEventListener('message', tell)
    mine.addEventListener('close', () => {
      if (mine !== socket) return
      // Some networks let no connection through: there it asks from time to time.
      if (pause === LONGEST_PAUSE) tell()
      nextTry = setTimeout(connect, pause, true)
      pause = Math.min(2 * pause, LONGEST_PAUSE)
    })
  }
  connect()

  function hangUp() {
    const last = socket
    socket = undefined
    clearTimeout(nextTry)
    last?.close(1000)
  }

  /** With another network, or after a sleep, the connection from before may be dead without a sign of it. */
  function renew() {
    if (document.hidden) return
    hangUp()
    connect(true)
  }
  const ended = new AbortController()
  const { signal } = ended
  addEventListener('online', renew, { signal })
  document.addEventListener('visibilitychange', renew, { signal })

  return () => {
    ended.abort()
    hangUp()
  }
}

/** There is one connection, as long as a user is signed in and a page wants to know. */
const listeners = ref(0)
watch(
  () => listeners.value > 0 && useSession().userId,
  (userId, _, onCleanup) => {
    if (userId) onCleanup(listenFor(userId))
  },
)

/** Runs whenever there is news for the user. A page that isn't in front hears of it when it comes back. */
export function onNews(run: () => unknown) {
  const { shown } = usePage()
  listeners.value++
  onScopeDispose(() => {
    listeners.value--
  })

  let last = heard.value
  watch(
    () => (shown.value ? heard.value : last),
    (now) => {
      last = now
      void run()
    },
  )
}
