export type { GrantedPacket, RedPacket, UsedRedPacket } from './redPacket'
export {
  choosePacket, isInForce, judge, NO_PACKET, takesOff, type OrderTrait, type PacketChoice, type PacketOrder,
  type Verdict,
} from './rules'
export { getTopUpOffer, getTransactions, type TopUpOffer, type WalletTransaction } from './services'
export { useWallet } from './store'
