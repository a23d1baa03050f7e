import { nextTick, onBeforeUnmount, ref, watch } from 'vue'

/**
 * How much of a long list to draw: the first part at once, and then a little more with every frame, so that nothing
 * holds up the first look or a finger. `showAll` is for who can't wait.
 */
export function useGrowing(sizes: () => number[], first: number) {
  const shown = ref(0)
  let frame = 0

  /** As many entries as make up a size, at least one. */
  function enough(from: number, size: number) {
    let to = from
    for (let sum = 0; to < sizes().length && sum < size; to++) sum += sizes()[to]!
    return to
  }

  function grow() {
    shown.value = enough(shown.value, first)
    if (shown.value < sizes().length) frame = requestAnimationFrame(grow)
  }

  watch(sizes, () => {
    cancelAnimationFrame(frame)
    shown.value = 0
    grow()
  }, { immediate: true })
  onBeforeUnmount(() => cancelAnimationFrame(frame))

  async function showAll() {
    cancelAnimationFrame(frame)
    shown.value = sizes().length
    await nextTick()
  }

  return { shown, showAll }
}
