/** Checkouts begin with cash, as if it had been chosen the last time. */
export async function payInCash() {
  const { useCheckoutMemory } = await import('@/app/checkoutMemory')
  useCheckoutMemory().payType = 'CASH_PAY'
}
