import { ref, watch, type Ref } from 'vue'
import { aWhile } from '@/kit/timing'

/** Tells when the rest may come: what is on the first screen is there, or was awaited for long enough. */
export function useFirstScreen(isLoading: Readonly<Ref<boolean>>) {
  const isDrawn = ref(false)
  const finish = () => {
    isDrawn.value = true
  }
  // After the drawing: what only the answers led to is loading by then.
  watch(
    isLoading,
    (now) => {
      if (now) void aWhile().then(finish)
      else finish()
    },
    { flush: 'post' },
  )
  return isDrawn
}
