/** Takes the noise of floating-point sums out of an amount: 0.1 + 0.2 is 0.3. */
export const exact = (amount: number) => Number(amount.toPrecision(12))
