import { onBeforeUnmount, watch, type Ref } from 'vue'
import { openOver } from './stack'

/** A second tap this soon was meant for what the first one closed. */
const DOUBLE_TAP = 350

/** Keeps the second tap of a double one from what lay under a window that the first one closed. */
function holdBackSecondTap() {
  const holdBack = (event: MouseEvent) => { if (event.detail > 1) event.stopPropagation() }
  addEventListener('click', holdBack, { capture: true })
  setTimeout(() => removeEventListener('click', holdBack, { capture: true }), DOUBLE_TAP)
}

/** Lets the back button close something that is open over a page, before it leaves the page. */
export function useLayer(open: Ref<boolean>) {
  let leave: (() => void) | undefined
  watch(open, (now) => {
    if (leave) holdBackSecondTap()
    leave?.()
    leave = now ? openOver(() => { open.value = false }) : undefined
  }, { immediate: true })
  onBeforeUnmount(() => leave?.())
}
