const singapore = import.meta.env.VITE_ALIPAY_TEST_SG ?? 'currency=SGD&total_fee=48.0'
const malaysia = import.meta.env.VITE_ALIPAY_TEST_MY ?? 'currency="USD"&total_fee="9.0"'
const malaysiaAgain = import.meta.env.VITE_ALIPAY_TEST_MY_2 ?? malaysia

/** Made-up orders to try Alipay with, in both formats that it accepts. */
export const testOrders = { singapore, malaysia, malaysiaAgain }

export function amountOf(order: string) {
  const fields = new URLSearchParams(order.replaceAll('"', ''))
  return `${fields.get('currency')} ${fields.get('total_fee')}`
}
