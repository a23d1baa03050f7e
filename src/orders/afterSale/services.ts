import { mapAnswers, needsData } from '@/app/services/answers'
import { endpoint, listEndpoint } from '@/app/services/http'

export interface Problem {
  id: number
  problem: string
  /** 1: pickups can have it, too. */
  problemType: number
  displaySequence: number
  appealVOS: Appeal[]
}

/** What the user wants to be done about a problem. */
interface Appeal {
  /** "1": correct the address. "2": something about single dishes. */
  id: string
  problemId: number
  appeal: string
  displaySequence: number
}

export interface AfterSaleRequest {
  /** The user's description, or the right address. */
  additionalDescription: string
  appeal: string
  appealId: string
  email: string
  items: { orderId: string; orderItemId: string; quantity: number }[]
  /** The user's id. */
  memberId: string
  orderId: string
  phone: string
  photoUrlList: string[]
  problem: string
  problemId: number
  /** To the balance, the only way there is. */
  refundMethod: '1'
}

/** A request, and what the operator did about it. */
export interface AfterSale {
  /** 1 and 2 not answered yet, 3, 4 and 6 completed, 5 withdrawn by the user. */
  aftersaleStatus: number
  problem: string
  appeal: string
  additionalDescription: string
  /** 0 no refund, 1 to the balance. Any other: back the way the order was paid. */
  refundMethod: number
  refundAmount: number
  /** 1 no refund to show, above 1 refunded. */
  refundStatus: number
  /** Empty until the operator has answered. */
  auditorResponse: string
  couponVOList?: Compensation[]
  submitTime?: DateParts
  lastUpdateTime?: DateParts
}

/** Red packets as a compensation. */
export interface Compensation {
  nominalValue: number
  couponName: string
  quantity: number
  /** 1 issued. Any other: revoked. */
  issueStatus: number
}

export interface DateParts {
  year: number
  monthValue: number
  dayOfMonth: number
  hour: number
  minute: number
  second: number
}

/** Ids may come as numbers, and a problem without appeals may have no list. */
const readProblem = ({ appealVOS = [], ...problem }: Problem): Problem => ({
  ...problem,
  appealVOS: appealVOS.map((appeal) => ({ ...appeal, id: String(appeal.id) })),
})

export const getProblems = mapAnswers(
  listEndpoint<{}, Problem>({
    base: 'afterSaleAddress',
    get: 'aftersale/listAftersaleProblem',
    numbers: ['displaySequence', 'id', 'problemId', 'problemType'],
    byFlag: true,
    quiet: true,
  }),
  (problems) => problems.map(readProblem),
)

export const requestAfterSale = endpoint<AfterSaleRequest>({
  base: 'afterSaleAddress',
  post: 'aftersale/customerSubmitAftersale',
  byFlag: true,
  quiet: true,
  loading: 'common.waiting',
})

export const withdrawAfterSale = endpoint<{ aftersaleOrderId: string }>({
  base: 'afterSaleAddress',
  get: 'aftersale/customerCancelAftersaleOrder',
  byFlag: true,
  quiet: true,
  loading: 'common.loading',
})

export const getAfterSale = needsData(
  endpoint<{ aftersaleOrderId: string }, AfterSale>({
    base: 'afterSaleAddress',
    get: 'aftersale/customerGetAftersaleOrderDetail',
    numbers: [
      'aftersaleStatus',
      'dayOfMonth',
      'hour',
      'issueStatus',
      'minute',
      'monthValue',
      'nominalValue',
      'quantity',
      'refundAmount',
      'refundMethod',
      'refundStatus',
      'second',
      'year',
    ],
    byFlag: true,
    quiet: true,
  }),
)

interface Deadline {
  /** The latest request. */
  aftersaleId?: number
  deadline?: string
}
/** The deadline for a request about an order. An answer without data says that there is none. */
export const getAfterSaleDeadline = mapAnswers(
  endpoint<{ orderId: string }, Deadline | undefined>({
    base: 'afterSaleAddress',
    get: 'aftersale/getAftersaleDeadline',
    byFlag: true,
    quiet: true,
  }),
  (data): Deadline => data ?? {},
)
