import type { OrderDish, OrderRecord } from '@/app/orders'
import { isEmail } from '@/components/form/isEmail'
import type { MessageKey } from '@/locale'
import { isPickedUp } from '../orderModel'
import type { AfterSaleRequest, Problem } from './services'

/** What the user has filled in. Fields of other appeals keep their contents and aren't sent. */
export interface Draft {
  email: string
  phone: string
  problemId: string
  appealId: string
  description: string
  /** The right address, for the appeal `RIGHT_ADDRESS`. */
  address: string
  /** The number of claimed dishes by `orderDishId`, for the appeal `SINGLE_DISHES`. */
  claims: Record<string, number>
}

/** The ids of appeals that need more than a description. */
export const RIGHT_ADDRESS = '1'
export const SINGLE_DISHES = '2'
/** Only staff can choose these appeals. */
const staffAppeals = ['4', '5']

const sorted = <Item extends { displaySequence: number }>(items: Item[]) =>
  items.toSorted((one, other) => one.displaySequence - other.displaySequence)

/** The dishes that can be claimed, and how many of each. Refunded ones can't be claimed again. */
export const claimableDishes = (dishes: OrderDish[]) =>
  dishes
    .map(({ dishCount, dishExtra, dishName, orderDishId, orderDishRefundInfo }) => ({
      id: String(orderDishId),
      name: dishName,
      extra: dishExtra,
      max: dishCount - (orderDishRefundInfo?.dishRefundCount ?? 0),
    }))
    .filter(({ max }) => max > 0)

/** The problems that an order can have, each with its appeals. */
export function problemsOf(
  { deliveryType, orderDishLists }: Pick<OrderRecord, 'deliveryType' | 'orderDishLists'>,
  all: Problem[],
) {
  const hidden = claimableDishes(orderDishLists).length ? staffAppeals : [...staffAppeals, SINGLE_DISHES]
  return sorted(all.filter(({ problemType }) => !isPickedUp({ deliveryType }) || problemType === 1)).map((problem) => ({
    ...problem,
    appealVOS: sorted(problem.appealVOS).filter(({ id }) => !hidden.includes(id)),
  }))
}

/** The claims that are still possible: some dishes may have been refunded since the user chose them. */
export const possibleClaims = (claims: Draft['claims'], dishes: OrderDish[]): Draft['claims'] =>
  Object.fromEntries(
    claimableDishes(dishes).flatMap(({ id, max }) => (claims[id] ? [[id, Math.min(claims[id], max)]] : [])),
  )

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

type CheckedFields = Pick<AfterSaleRequest, 'email' | 'additionalDescription' | 'appealId' | 'items'>
export type Faults = { [Field in keyof CheckedFields]?: MessageKey }

/** The messages beside the fields that need a correction, in the order of the form. */
export function faultsOf(request: CheckedFields): Faults {
  return {
    ...(!request.appealId && { appealId: 'afterSale.noAppeal' }),
    ...(request.appealId === SINGLE_DISHES && !request.items.length && { items: 'afterSale.noDish' }),
    ...(!request.additionalDescription.trim() && { additionalDescription: 'afterSale.noDescription' }),
    ...(!isEmail(request.email) && { email: request.email.trim() ? 'afterSale.wrongEmail' : 'afterSale.noEmail' }),
  }
}
