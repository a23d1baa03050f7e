import { exact } from '@/app/money'

/** How full the bar of a bargain is, in whole per cent. It never looks quite empty or full. */
export function progressOf({ cutAmount, canCutAmount }: { cutAmount: number; canCutAmount: number }) {
  const percent = Math.trunc(exact((100 * cutAmount) / canCutAmount)) || 0
  return Math.min(96, Math.max(4, percent))
}
