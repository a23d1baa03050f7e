import { isOwn, readUrl } from '@/app/links'

const payDomains = [
  import.meta.env.VITE_ALIPAY_DOMAIN,
  import.meta.env.VITE_CARD_PAYMENT_DOMAIN,
  import.meta.env.VITE_PAYMENT_HOST,
].filter((domain) => domain !== undefined)

/** Whether the app may open this payment page from a link. Anybody can write a link. */
export const isForPaying = (address: string, domains = payDomains) =>
  readUrl(address)?.protocol === 'https:' && isOwn(address, domains)

/** Whether a bank's page says that an order was paid. That is no proof, but a reason to ask the services. */
export const saysPaid = (message: unknown, orderTransactionId: string) =>
  Array.isArray(message)
  && message[0]?.dataType === 'VnOnePayGoBack'
  && String(message[0].orderTransactionId) === orderTransactionId
