/*
 * Turns the raw codes and date parts of an after-sale request into what a page can show: a status
 * with texts and a step, a message key for the refund and a readable time. The functions are
 * independent and keep no state.
 */
import { readableTime } from '@/app/time/readable'
import type { MessageKey } from '@/locale'
import type { AfterSale, DateParts } from './services'

interface RequestStatus {
  title: MessageKey
  text: MessageKey
  /** The step that the request has reached: 1 submitted, 2 in progress, 3 done. */
  step: 2 | 3
}

const processing: RequestStatus = { title: 'asale.b7', text: 'asale.d1', step: 2 }
const completed: RequestStatus = { title: 'asale.d2', text: 'asale.d3', step: 3 }
const withdrawn: RequestStatus = { title: 'asale.d4', text: 'asale.d5', step: 2 }

export const WITHDRAWN = 5

export const isOpenRequest = ({ aftersaleStatus }: AfterSale) => aftersaleStatus < 3

/** There is no status for codes that this version doesn't know. */
export const statusOf = ({ aftersaleStatus }: AfterSale): RequestStatus | undefined =>
  ({ 1: processing, 2: processing, 3: completed, 4: completed, [WITHDRAWN]: withdrawn, 6: completed })[aftersaleStatus]

/**
 * Any number but 0 and 1 misses the table, so 2 gives 'orderDetail.sameWay'.
 */
export const refundWayOf = ({ refundMethod }: AfterSale): MessageKey =>
  ({ 0: 'afterSale.noRefund', 1: 'asale.b5' } as const)[refundMethod] ?? 'orderDetail.sameWay'

/**
 * Missing parts give undefined. Numbers go in without padding, so 9:05 is passed on as `9:5`.
 */
export const timeOf = (parts?: DateParts) =>
  parts && readableTime(`${parts.year}-${parts.monthValue}-${parts.dayOfMonth} ${parts.hour}:${parts.minute}`)
