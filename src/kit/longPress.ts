/**
 * Listeners (`v-on`) that run something once a finger has rested on the element for a while. Lifting the finger then
 * doesn't count as a tap.
 */
export function longPress(run: () => void, wait = 450) {
  let timer: ReturnType<typeof setTimeout>
  let isDone = false
  const stop = () => clearTimeout(timer)
  return {
    pointerdown() {
      isDone = false
      timer = setTimeout(() => {
        isDone = true
        run()
      }, wait)
    },
    pointerup: stop,
    pointerleave: stop,
    pointercancel: stop,
    contextmenu: (event: Event) => event.preventDefault(),
    clickCapture(event: Event) {
      if (isDone) event.stopImmediatePropagation()
      isDone = false
    },
  }
}
