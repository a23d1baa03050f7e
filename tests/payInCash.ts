/** Preselects cash in checkouts, as if the user had chosen it the last time. */
export async function payInCash() {
  const { useCheckoutMemory } = await import('@/app/checkoutMemory')
  useCheckoutMemory().payType = 'CASH_PAY'
}
