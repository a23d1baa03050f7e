import type { OrderRecord } from '@/app/orders'
import { isEmail } from '@/components/form/isEmail'
import type { MessageKey } from '@/locale'
import { isPickedUp } from '../orderModel'
import type { AfterSaleRequest, Problem } from './services'

/** What the user has filled in. Some of it belongs to one wish alone, and waits there while he has another one. */
export interface Draft {
  email: string
  phone: string
  problemId: string
  appealId: string
  /** His words. */
  description: string
  /** Where the order should have gone, for `RIGHT_ADDRESS`. */
  address: string
  /** How many of a dish something was wrong with, by the order's line, for `SINGLE_DISHES`. */
  claims: Record<string, number>
}

/** Wishes that ask for more than words. */
export const RIGHT_ADDRESS = '1'
export const SINGLE_DISHES = '2'
/** These are for staff alone. */
const notOffered = ['4', '5']

const inSequence = <Item extends { displaySequence: number }>(items: Item[]) =>
  items.toSorted((one, other) => one.displaySequence - other.displaySequence)

/** The problems that an order can have, each with what can be wished for. */
export const problemsOf = (order: Pick<OrderRecord, 'deliveryType'>, all: Problem[]) =>
  inSequence(all.filter(({ problemType }) => !isPickedUp(order) || problemType === 1)).map((problem) => ({
    ...problem,
    appealVOS: inSequence(problem.appealVOS).filter(({ id }) => !notOffered.includes(id)),
  }))

export function requestOf(
  draft: Draft,
  { orderId, photos, problem, userId }: { orderId: string; photos: string[]; problem: Problem; userId: number },
): AfterSaleRequest {
  const appeal = problem.appealVOS.find(({ id }) => id === draft.appealId)
  const isAddress = appeal?.id === RIGHT_ADDRESS
  const claims = appeal?.id === SINGLE_DISHES ? Object.entries(draft.claims) : []
  return {
    additionalDescription: isAddress ? draft.address : draft.description.trim(),
    appeal: appeal?.appeal ?? '',
    appealId: appeal?.id ?? '',
    email: draft.email.trim(),
    items: claims.map(([orderItemId, quantity]) => ({ orderId, orderItemId, quantity })),
    memberId: String(userId),
    orderId,
    phone: draft.phone.trim(),
    photoUrlList: isAddress ? [] : photos,
    problem: problem.problem,
    problemId: problem.id,
    refundMethod: '1',
  }
}

type Checked = Pick<AfterSaleRequest, 'email' | 'additionalDescription' | 'appealId'>
export type Faults = { [Field in keyof Checked]?: MessageKey }

/** What to tell beside the fields that aren't right yet. */
export function faultsOf(request: Checked): Faults {
  return {
    ...(!isEmail(request.email) && { email: request.email.trim() ? 'afterSale.wrongEmail' : 'afterSale.noEmail' }),
    ...(!request.appealId && { appealId: 'afterSale.noAppeal' }),
    ...(!request.additionalDescription.trim() && { additionalDescription: 'afterSale.noDescription' }),
  }
}
