import type { MessageKey } from '@/locale'
import type { AfterSale, DateParts } from './services'

interface Standing {
  title: MessageKey
  text: MessageKey
  /** Of the steps "submitted", "being looked at", "done": the one that it has come to. */
  step: 2 | 3
}

const processing: Standing = { title: 'asale.b7', text: 'asale.d1', step: 2 }
const completed: Standing = { title: 'asale.d2', text: 'asale.d3', step: 3 }
const withdrawn: Standing = { title: 'asale.d4', text: 'asale.d5', step: 2 }

export const WITHDRAWN = 5

/** Staff hasn't answered yet. */
export const isUnderWay = ({ aftersaleStatus }: AfterSale) => aftersaleStatus < 3

/** How things stand with a request; nothing for what later versions may know. */
export const standingOf = ({ aftersaleStatus }: AfterSale): Standing | undefined =>
  ({ 1: processing, 2: processing, 3: completed, 4: completed, [WITHDRAWN]: withdrawn, 6: completed })[aftersaleStatus]

export const refundWayOf = ({ refundMethod }: AfterSale): MessageKey =>
  ({ 0: 'afterSale.noRefund', 1: 'asale.b5' } as const)[refundMethod] ?? 'orderDetail.sameWay'

export const timeOf = (parts?: DateParts) =>
  parts
  && `${parts.year}/${parts.monthValue}/${parts.dayOfMonth} ${parts.hour}:${parts.minute}:${String(parts.second).padStart(2, '0')}`
