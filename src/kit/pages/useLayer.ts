import { onBeforeUnmount, watch, type Ref } from 'vue'
import { holdBackSecondTap } from './secondTap'
import { addLayer } from './stack'

/** Lets the back button close something that is open over a page, before it leaves the page. */
export function useLayer(open: Ref<boolean>) {
  let removeLayer: (() => void) | undefined
  const update = (isOpen: boolean) => {
    if (isOpen || removeLayer) holdBackSecondTap()
    removeLayer?.()
    removeLayer = isOpen
      ? addLayer(() => {
          open.value = false
        })
      : undefined
  }
  watch(open, update, { immediate: true })
  onBeforeUnmount(() => update(false))
}
