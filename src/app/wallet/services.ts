import { mapAnswers } from '../services/answers'
import { endpoint, listEndpoint } from '../services/http'
import type { RedPacket } from './redPacket'

interface WalletQuestion {
  userId: number
  /** The restaurants of the order, if there is one. */
  restaurants: number[]
}

export const getBalance = endpoint<WalletQuestion, { walletBalanceAmount?: number } | undefined>({
  base: 'walletAddress',
  get: 'wallet/user/summary/couponcard',
  quiet: true,
})

export const getRedPackets = listEndpoint<WalletQuestion, RedPacket>({
  base: 'hbAddress',
  get: 'onlinevoucher/list',
  numbers: ['balance', 'promoter', 'userVoucherId', 'useRestrictions'],
  quiet: true,
})

/** What a transaction is for. The services may have other kinds, and all of those are payments into the wallet. */
export type TransactionKind =
  | 'topup'
  | 'reward'
  | 'gift'
  | 'refund'
  | 'pay'
  | 'flashe_pay'
  | 'vouchers_order'
  | 'cash_out'

/** A payment into the wallet or out of it. */
export interface WalletTransaction {
  transactionId: string
  issueType: TransactionKind
  issueTypeDesc: string
  issueAmount: number
  issueAmountOrig: number
  issueDate: string
  statusDesc: string
  /** The reason for a refund. */
  remark?: string
  /** The order that was paid. */
  outTradeNo?: string
  /** The user can have a refund sent on to where they paid from. */
  canRequestRefund: boolean
}

/** Pages begin at 1, with the newest transactions. The services may leave out one of the two amounts. */
export const getTransactions = mapAnswers(
  listEndpoint<{ userId: number; locale: string; pageNo: number; pageSize: number }, WalletTransaction>({
    base: 'walletAddress',
    get: 'wallet/transaction/detail',
    numbers: ['issueAmount', 'issueAmountOrig'],
    quiet: true,
  }),
  (transactions) =>
    transactions.map(({ issueAmount, issueAmountOrig = issueAmount, ...transaction }): WalletTransaction => ({
      ...transaction,
      issueAmount: issueAmount ?? issueAmountOrig,
      issueAmountOrig,
    })),
)

/** Whether the wallet can be topped up here, and the pictures and links that lead there. */
export interface TopUpEntrance {
  /** "true": it can be topped up. */
  success: string
  /** The picture for checkouts, on the image store. */
  orderImg?: string
  /** The picture for the page of the wallet. */
  walletImg?: string
  /** A page of the app. */
  path?: string
  /** If it is set, there is a link next to the balance, too. */
  status?: string | number | boolean
}

export const getTopUpEntrance = endpoint<{}, TopUpEntrance>({
  base: 'walletAddress',
  get: 'wallet/user/topup/switch',
  quiet: true,
})
