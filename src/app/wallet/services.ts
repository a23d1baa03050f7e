import { endpoint } from '../services/http'
import type { RedPacket } from './redPacket'

interface WalletQuestion {
  userId: number
  /** Whose order it is for. */
  restaurants: number[]
}

export const getBalance = endpoint<WalletQuestion, { walletBalanceAmount?: number }>({
  base: 'walletAddress',
  get: 'wallet/user/summary/couponcard',
  quiet: true,
})

export const getRedPackets = endpoint<WalletQuestion, RedPacket[]>({
  base: 'hbAddress',
  get: 'onlinevoucher/list',
  quiet: true,
})

/** Money that came into the wallet, or went out of it. */
export interface WalletTransaction {
  transactionId: string
  /** "pay", "flashe_pay", "cash_out" and "vouchers_order" went out. */
  issueType: string
  issueTypeDesc: string
  /** What went out, or came in. */
  issueAmount: number
  issueAmountOrig: number
  issueDate: string
  statusDesc: string
  /** Why money came back. */
  remark?: string
  /** The order that it belongs to. */
  outTradeNo?: string
  /** It can go on to where it came from. */
  canRequestRefund: boolean
}

/** Page by page, from 1 on. The newest come first. */
export const getTransactions = endpoint<
  { userId: number; locale: string; pageNo: number; pageSize: number },
  WalletTransaction[]
>({ base: 'walletAddress', get: 'wallet/transaction/detail', quiet: true })

/** Whether the wallet can be topped up here, and what invites to it. */
export interface TopUpEntrance {
  /** "true", where it can. */
  success: string
  /** A picture on the image store. */
  orderImg?: string
  /** The same for the wallet itself. */
  walletImg?: string
  /** A page of the app. */
  path?: string
  /** There is a link beside the balance, too. */
  status?: string | number | boolean | null
}

export const getTopUpEntrance = endpoint<{}, TopUpEntrance>({
  base: 'walletAddress',
  get: 'wallet/user/topup/switch',
  quiet: true,
})
