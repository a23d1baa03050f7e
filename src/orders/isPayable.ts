import { CANCELLED, type OrderRecord } from '@/app/orders'

/** An order waits for its money. Cash is paid to the rider. */
export const isPayable = ({ orderStatus, payStatus, payType }: OrderRecord) =>
  orderStatus !== CANCELLED && Number(payStatus) === 0 && payType !== 'CASH_PAY'
