import { defineAsyncComponent, type Component } from 'vue'
import { allTexts } from '@/locale'

/**
 * A part of the first page that isn't needed at once. Its code and all texts load when it is first shown. If that fails,
 * it is tried again after ever longer pauses.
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
