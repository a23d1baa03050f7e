const {
  VITE_ALIPAY_TEST_SG: singapore = 'currency=SGD&total_fee=48.0',
  VITE_ALIPAY_TEST_MY: malaysia = 'currency="USD"&total_fee="9.0"',
  VITE_ALIPAY_TEST_MY_2: malaysiaAgain = malaysia,
} = import.meta.env

/** Orders for trying Alipay out, in the two forms that it takes. */
export const testOrders = { singapore, malaysia, malaysiaAgain }

/** What an order costs, for those who are asked to pay it. */
export function amountOf(order: string) {
  const fields = new URLSearchParams(order.replaceAll('"', ''))
  return `${fields.get('currency')} ${fields.get('total_fee')}`
}
