import { watch, type Ref } from 'vue'
import type { LoadState } from '@/components/list/useAsking'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'

/** What is on the screen stays when there is no news of it. Its reader is told once, until news come again. */
export function tellWhenStale({ data, lastTry }: { data: Ref<unknown>; lastTry: Ref<LoadState> }) {
  let isTold = false
  watch(lastTry, (now) => {
    if (now === 'failed' && data.value && !isTold) showToast(t('orders.failed'))
    if (now !== 'loading') isTold = now === 'failed'
  })
}
