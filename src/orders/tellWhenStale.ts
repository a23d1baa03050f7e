import { watch, type Ref } from 'vue'
import type { LoadState } from '@/components/list/useAsking'
import { showToast } from '@/kit/dialogs'
import { usePage } from '@/kit/pages'
import { t } from '@/locale'

/** What is on the screen stays when there is no news of it. Its reader is told once, until news come again. */
export function tellWhenStale({ data, lastTry }: { data: Ref<unknown>; lastTry: Ref<LoadState> }) {
  const { isOnTop } = usePage()
  let isTold = false
  watch(lastTry, (now) => {
    if (now === 'failed' && data.value && !isTold && isOnTop()) showToast(t('orders.failed'))
    if (now !== 'loading') isTold = now === 'failed'
  })
}
