import { watchPostEffect } from 'vue'

/** Scrolls a strip of tabs so that the present one is in sight. A new strip stands there at once, without moving. */
export function useTabInSight(strip: () => HTMLElement | null, current: () => number) {
  let known: HTMLElement | undefined
  watchPostEffect(() => {
    const row = strip()
    const tab = row?.children[current()] as HTMLElement | undefined
    if (!row || !tab) return
    const left = tab.offsetLeft - (row.clientWidth - tab.offsetWidth) / 2
    row.scrollTo({ left, behavior: row === known ? 'smooth' : 'instant' })
    known = row
  })
}
