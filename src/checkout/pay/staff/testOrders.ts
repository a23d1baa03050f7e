const {
  VITE_ALIPAY_TEST_SG: singapore = 'currency=SGD&total_fee=48.0',
  VITE_ALIPAY_TEST_MY: malaysia = 'currency="USD"&total_fee="9.0"',
  VITE_ALIPAY_TEST_MY_2: malaysiaAgain = malaysia,
} = import.meta.env

/** Made-up orders to try Alipay with, in both formats that it accepts. */
export const testOrders = { singapore, malaysia, malaysiaAgain }

export function amountOf(order: string) {
  const fields = new URLSearchParams(order.replaceAll('"', ''))
  return `${fields.get('currency')} ${fields.get('total_fee')}`
}
