import type { MessageKey } from '@/locale'
import type { VoucherCode, VoucherCodes } from '../services'

/** A code as its user shows it. */
export interface ShownCode extends Pick<VoucherCode, 'vouchersCodeId'> {
  id: string
  text: string
  /** What the restaurant scans. */
  scanned: string
  isUsable: boolean
  isRefunded: boolean
  /** It is crossed out. */
  isGone: boolean
  /** What became of it. */
  notes: MessageKey[]
}

/** The codes of an order, of which none can be used once it `isOver`. */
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
      isGone: isUsed || isOver,
      notes: notes.flatMap(([note, holds]) => (holds ? [note] : [])),
    }
  })
