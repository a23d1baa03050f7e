/** Takes the noise of floating-point sums out of an amount: 0.1 + 0.2 is 0.3. */
export const exact = (amount: number) => Number(amount.toPrecision(12))

/** An amount as people write it: a whole one without cents, any other with both of them. */
export function written(amount: number | string | null | undefined) {
  const number = Number(amount) || 0
  return Number.isInteger(number) ? String(number) : number.toFixed(2)
}
