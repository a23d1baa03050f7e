import { endpoint } from '../http'
import type { RedPacket } from './redPacket'

interface WalletQuestion {
  userId: number
  /** Whose order it is for. */
  restaurants: number[]
}

export const getBalance = endpoint<WalletQuestion, { walletBalanceAmount?: number }>({
  base: 'walletAddress', get: 'wallet/user/summary/couponcard', quiet: true,
})

export const getRedPackets = endpoint<WalletQuestion, RedPacket[]>({
  base: 'hbAddress', get: 'onlinevoucher/list', quiet: true,
})
