import { onScopeDispose, readonly, ref } from 'vue'

/** Counts seconds down to 0 by the clock, so that it is right after the phone has slept. It ends with its page. */
export function useCountdown() {
  const secondsLeft = ref(0)
  let end = 0
  let timer: ReturnType<typeof setInterval> | undefined

  function tick() {
    secondsLeft.value = Math.max(Math.round((end - Date.now()) / 1000), 0)
    if (!secondsLeft.value) stop()
  }

  function start(seconds: number) {
    stop()
    timer = setInterval(tick, 1000)
    end = Date.now() + seconds * 1000
    tick()
  }
  const stop = () => clearInterval(timer)
  onScopeDispose(stop)

  return { secondsLeft: readonly(secondsLeft), start, stop }
}
