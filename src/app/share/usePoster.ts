import { ref } from 'vue'
import { showLoading, showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { drawPoster, type Board } from './drawPoster'

/** A poster that is drawn when somebody wants it. Its address is there as soon as it is. */
export function usePoster(describe: () => Promise<Board>) {
  const poster = ref('')

  async function makePoster() {
    const done = showLoading('common.loading')
    try {
      poster.value = await drawPoster(await describe())
    } catch {
      showToast(t('fixed.pictureFailed'))
    } finally {
      done()
    }
  }
  return { poster, makePoster }
}
