import { onScopeDispose, ref, watch } from 'vue'
import { findPlace } from '@/app/place/findPlace'
import { useQuiet } from '@/components/page/useQuiet'

/** Whether the invitation to share is open. It opens by itself once, a moment after the page has loaded. */
export function useInvitation(isLoaded: () => boolean) {
  // What the invitation promises depends on the country.
  void findPlace()
  const isInviting = ref(false)
  const isQuiet = useQuiet()
  let timer: ReturnType<typeof setTimeout>
  watch(
    isLoaded,
    () => {
      timer = setTimeout(() => {
        isInviting.value = isQuiet()
      }, 1000)
    },
    { once: true },
  )
  onScopeDispose(() => clearTimeout(timer))
  return isInviting
}
