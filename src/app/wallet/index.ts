export { grantedBy, type Grant, type GrantedPacket, type RedPacket, type UsedRedPacket } from './redPacket'
export {
  choosePacket,
  isInForce,
  judge,
  NO_PACKET,
  takesOff,
  type OrderTrait,
  type PacketChoice,
  type PacketOrder,
  type Verdict,
} from './redPacketRules'
export {
  getTopUpEntrance,
  getTransactions,
  type TopUpEntrance,
  type TransactionKind,
  type WalletTransaction,
} from './services'
export { useWallet } from './store'
