import { nextTick, onBeforeUnmount, ref, watch } from 'vue'

/**
 * How many entries of a long list to draw: a screenful at once, and another one with each frame, so that the page appears
 * quickly and scrolls smoothly. `showAll` draws the rest at once.
 */
export function useGrowing(length: () => number, screenful: number) {
  const shown = ref(0)
  let frame = 0

  function grow() {
    shown.value = Math.min(shown.value + screenful, length())
    if (shown.value < length()) frame = requestAnimationFrame(grow)
  }

  watch(
    length,
    () => {
      cancelAnimationFrame(frame)
      grow()
    },
    { immediate: true },
  )
  onBeforeUnmount(() => cancelAnimationFrame(frame))

  async function showAll() {
    cancelAnimationFrame(frame)
    shown.value = length()
    await nextTick()
  }

  return { shown, showAll }
}
