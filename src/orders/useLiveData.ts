import { watch } from 'vue'
import { onNews } from '@/app/news'
import type { Outcome } from '@/components/list/outcome'
import { useLoaded, type LoadOptions } from '@/components/list/useLoaded'
import { showToast } from '@/kit/dialogs'
import { usePage } from '@/kit/pages'
import { t } from '@/locale'

/**
 * Data about the user's orders that keeps itself up to date: it loads again whenever the services send news, and whenever
 * the user returns to the page. When that fails, the old data stays, and one toast says so until loading works again.
 */
export function useLiveData<Data>(ask: () => Promise<Outcome<Data>>, options: Pick<LoadOptions<Data>, 'after'> = {}) {
  const { isOnTop } = usePage()
  const loaded = useLoaded(ask, { ...options, onReturn: true })
  const { data, lastTry, load } = loaded
  onNews(load)

  let hasWarned = false
  watch(lastTry, (state) => {
    if (state === 'failed' && data.value && !hasWarned && isOnTop()) showToast(t('orders.failed'))
    if (state !== 'loading') hasWarned = state === 'failed'
  })
  return loaded
}
