import { ref } from 'vue'
import { showLoading, showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { drawPoster, type Board } from './drawPoster'

/** The address of a poster, which is empty until `makePoster` has drawn it. */
export function usePoster(describe: () => Promise<Board>) {
  const poster = ref('')

  async function makePoster() {
    const endLoading = showLoading('common.loading')
    try {
      poster.value = await drawPoster(await describe())
    } catch {
      showToast(t('fixed.pictureFailed'))
    } finally {
      endLoading()
    }
  }
  return { poster, makePoster }
}
