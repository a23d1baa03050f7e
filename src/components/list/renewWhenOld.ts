import { usePage } from '@/kit/pages'

/** What restaurants offer changes with the time of day. */
const HALF_HOUR = 1_800_000

/** Calls `renew` when the user returns to a page whose content is more than half an hour old. */
export function renewWhenOld(renew: () => unknown) {
  let loadedAt = Date.now()
  usePage().onShow(() => {
    if (Date.now() - loadedAt < HALF_HOUR) return
    loadedAt = Date.now()
    renew()
  })
}
