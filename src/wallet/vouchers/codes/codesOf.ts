import type { MessageKey } from '@/locale'
import type { VoucherCode, VoucherCodes } from '../services'

/** A code as the app shows it. */
export interface ShownCode extends Pick<VoucherCode, 'vouchersCodeId'> {
  id: string
  text: string
  /** The text of the QR code. */
  scanned: string
  isUsable: boolean
  isRefunded: boolean
  isCrossedOut: boolean
  /** Say why it can't be used. */
  notes: MessageKey[]
}

/** Reads the codes of an order. After its last day, when it `isOver`, none can be used. */
export const codesOf = ({ codeList, restaurantId }: Pick<VoucherCodes, 'codeList' | 'restaurantId'>, isOver: boolean) =>
  codeList.map((code): ShownCode => {
    const id = String(code.vouchersCodeId)
    const isUsed = code.isUsed === 'Y'
    const isRefunded = code.isRefund === 'Y'
    const notes: [MessageKey, boolean][] = [
      ['voucherOrders.refunded', isRefunded],
      ['order.used', isUsed && !isRefunded],
      ['order.expired', isOver && !isRefunded],
    ]
    return {
      vouchersCodeId: code.vouchersCodeId,
      id,
      text: `${id.slice(0, 4)}-${id.slice(4)}`,
      scanned: `zuvh://?v=1.0&vid=${id}&rid=${restaurantId ?? ''}`,
      isUsable: !isUsed && !isRefunded && !isOver,
      isRefunded,
      isCrossedOut: isUsed || isOver,
      notes: notes.flatMap(([note, applies]) => (applies ? [note] : [])),
    }
  })
