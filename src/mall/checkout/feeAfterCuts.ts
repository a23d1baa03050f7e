import { exact } from '@/app/money'
import type { ConfirmedCut } from './services'

/**
 * The delivery fee that is left once friends have cut it. `quoted` is the fee that the user saw, and `renewed` that of a new
 * quote. Where only the amount of the cut is known, it is taken off unless the new quote has done so.
 */
export const feeAfterCuts = ({ deliveryFee, cutAmount = 0 }: ConfirmedCut, quoted: number, renewed: number) =>
  deliveryFee ?? (renewed < quoted ? renewed : exact(Math.max(0, renewed - cutAmount)))
