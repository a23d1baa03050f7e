import { isOwn, readUrl } from '@/app/links'

const { VITE_ALIPAY_DOMAIN, VITE_CARD_PAYMENT_DOMAIN, VITE_PAYMENT_HOST } = import.meta.env

const payDomains = [VITE_ALIPAY_DOMAIN, VITE_CARD_PAYMENT_DOMAIN, VITE_PAYMENT_HOST].filter(
  (domain) => domain !== undefined,
)

/** Whether a link may name this page for paying: anybody can write one. */
export const isForPaying = (address: string, domains = payDomains) =>
  readUrl(address)?.protocol === 'https:' && isOwn(address, domains)

/** Whether a bank's page says that an order was paid. That proves nothing: it is a reason to ask the services. */
export const saysPaid = (said: unknown, orderTransactionId: string) =>
  Array.isArray(said)
  && said[0]?.dataType === 'VnOnePayGoBack'
  && String(said[0].orderTransactionId) === orderTransactionId
