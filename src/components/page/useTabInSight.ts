import { watchPostEffect } from 'vue'

/** Scrolls a strip of tabs so that the present one is in sight. */
export const useTabInSight = (strip: () => HTMLElement | null, current: () => number) =>
  watchPostEffect(() => {
    const row = strip()
    const tab = row?.children[current()] as HTMLElement | undefined
    if (!row || !tab) return
    row.scrollTo({ left: tab.offsetLeft - (row.clientWidth - tab.offsetWidth) / 2, behavior: 'smooth' })
  })
