import { ref, type Ref } from 'vue'
import { useTicks } from './useTicks'

type Strip = Readonly<Ref<HTMLElement | null>>

/**
 * Slides beside each other, which the user swipes. Their list has the classes `rail` and `slides`, and its component imports
 * `slides.css`. `inSight` is the index of the one on the screen.
 */
export function useSlides(strip: Strip) {
  const inSight = ref(0)
  return {
    inSight,
    /** For the strip's scroll events. */
    updateInSight() {
      const { clientWidth, scrollLeft } = strip.value!
      inSight.value = Math.round(scrollLeft / clientWidth)
    },
  }
}

/** Slides of which the next one comes by itself every few seconds, until the user touches them. */
export function useMovingSlides(strip: Strip, count: () => number) {
  const slides = useSlides(strip)
  const isTouched = ref(false)
  const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches

  function showNext() {
    const { clientWidth } = strip.value!
    strip.value!.scrollTo({ left: ((slides.inSight.value + 1) % count()) * clientWidth, behavior: 'smooth' })
  }
  useTicks(showNext, 5000, () => count() > 1 && !isTouched.value && !isStill)
  return { ...slides, isTouched }
}
