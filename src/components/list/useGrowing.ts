import { nextTick, onBeforeUnmount, ref, watch } from 'vue'

/**
 * How much of a long list to draw: as much as fills the screen at once, and then as much again with every frame, so that
 * nothing holds up the first look or a finger. `showAll` is for who can't wait.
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
