import { onBeforeUpdate, onUpdated, type Ref } from 'vue'

const motion = { duration: 400, easing: 'cubic-bezier(0.2, 0.8, 0.2, 1)' }

/** When the entries of a list change, new ones rise into their place, and the others glide aside instead of jumping. */
export function useGlides(list: Readonly<Ref<HTMLElement | null>>) {
  const entries = () => [...(list.value?.children ?? [])] as HTMLElement[]
  let places = new Map<HTMLElement, number>()

  onBeforeUpdate(() => {
    places = new Map(entries().map((entry) => [entry, entry.offsetLeft]))
  })
  onUpdated(() => {
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) return
    for (const entry of entries()) {
      const place = places.get(entry)
      if (place === undefined) entry.animate({ opacity: [0, 1], translate: ['0 24px', '0 0'] }, motion)
      else if (place !== entry.offsetLeft)
        entry.animate({ translate: [`${place - entry.offsetLeft}px 0`, '0 0'] }, motion)
    }
  })
}
