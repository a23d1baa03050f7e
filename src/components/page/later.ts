import { defineAsyncComponent, type Component } from 'vue'
import { allTexts } from '@/locale'

/** A part of the first page that isn't needed at once: its code and all texts are fetched when it is first shown. */
export const later = <Part extends Component>(load: () => Promise<{ default: Part }>) =>
  defineAsyncComponent<Part>(async () => {
    const [{ default: part }] = await Promise.all([load(), allTexts()])
    return part as never
  })
