import { ref, watch, type Ref } from 'vue'
import { pause } from '@/kit/timing'

/** Whether the rest of the page may load: the first screen is complete, or has taken long enough. */
export function useFirstScreen(isLoading: Readonly<Ref<boolean>>) {
  const isDrawn = ref(false)
  const finish = () => {
    isDrawn.value = true
  }
  // Runs after rendering, because new answers may have added parts that load too.
  watch(
    isLoading,
    (isLoading) => {
      if (isLoading) void pause(3000).then(finish)
      else finish()
    },
    { flush: 'post' },
  )
  return isDrawn
}
