export type { RedPacket, UsedRedPacket } from './redPacket'
export {
  isInForce, judge, NO_PACKET, usePacket, type OrderTrait, type PacketChoice, type PacketOrder,
} from './rules'
export { useWallet } from './store'
