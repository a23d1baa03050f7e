import { defineComponent, h, shallowRef, type Component } from 'vue'
import { allTexts } from '@/locale'

/**
 * A part of the first page that isn't needed at once. Its code and all texts load when it is first shown. If that fails,
 * it is tried again after ever longer pauses.
 */
export function later<Part extends Component>(load: () => Promise<{ default: Part }>) {
  const part = shallowRef<Part>()
  let loading: Promise<void> | undefined

  async function fetchPart(tries = 1) {
    try {
      const [{ default: fetched }] = await Promise.all([load(), allTexts()])
      part.value = fetched
    } catch {
      setTimeout(fetchPart, tries * 1000, tries + 1)
    }
  }

  return defineComponent({
    inheritAttrs: false,
    setup(_, { attrs, slots }) {
      loading ??= fetchPart()
      return () => part.value && h(part.value, attrs, slots)
    },
  }) as unknown as Part
}
