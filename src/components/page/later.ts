import { defineAsyncComponent, type Component } from 'vue'
import { allTexts } from '@/locale'

/**
 * A part of the first page that isn't needed at once: its code and all texts are fetched when it is first shown, and
 * again and again where there is no network, ever more seldom.
 */
export const later = <Part extends Component>(load: () => Promise<{ default: Part }>) =>
  defineAsyncComponent<Part>({
    async loader() {
      const [{ default: part }] = await Promise.all([load(), allTexts()])
      return part as never
    },
    onError: (_, retry, __, tries) => {
      setTimeout(retry, tries * 1000)
    },
  })
