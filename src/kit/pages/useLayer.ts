import { onBeforeUnmount, watch, type Ref } from 'vue'
import { openOver } from './stack'

/** A second tap this soon was meant for what the first one opened or closed something over. */
const DOUBLE_TAP = 350

/** Keeps the second tap of a double one from what the first one has brought under the finger. */
function holdBackSecondTap() {
  const holdBack = (event: MouseEvent) => {
    if (event.detail < 2) return
    event.preventDefault()
    event.stopPropagation()
  }
  addEventListener('click', holdBack, { capture: true })
  setTimeout(() => removeEventListener('click', holdBack, { capture: true }), DOUBLE_TAP)
}

/** Lets the back button close something that is open over a page, before it leaves the page. */
export function useLayer(open: Ref<boolean>) {
  let leave: (() => void) | undefined
  const follow = (now: boolean) => {
    if (now || leave) holdBackSecondTap()
    leave?.()
    leave = now ? openOver(() => { open.value = false }) : undefined
  }
  watch(open, follow, { immediate: true })
  onBeforeUnmount(() => follow(false))
}
