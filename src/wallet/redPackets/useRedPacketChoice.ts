import { computed, ref } from 'vue'
import { restaurantsOf } from '@/app/carts'
import { choosePacket, isInForce, judge, NO_PACKET, takesOff, type RedPacket, type Verdict } from '@/app/wallet'
import { usePage } from '@/kit/pages'
import { chooseRedPacketPage } from '../routes'
import { useFreshWallet } from '../useFreshWallet'

/** Red packets for recommended dishes can be combined with another one. All others replace each other. */
const canCombine = (...packets: RedPacket[]) => packets.some((packet) => takesOff(packet) === 'recommended')

/** Lets the user tick red packets for an order. */
export function useRedPacketChoice() {
  const { state: order, answer } = usePage(chooseRedPacketPage)
  const { wallet, state, load } = useFreshWallet({
    restaurants: restaurantsOf(order?.lines ?? []),
    countryCode: order?.countryCode,
    after: 'signIn',
  })

  const packets = computed(() =>
    (wallet.redPackets ?? []).filter(isInForce).map((packet) => {
      const verdict: Verdict = order ? judge(packet, order) : { off: packet.balance }
      return { packet, ...verdict }
    }),
  )
  const usable = computed(() => packets.value.filter(({ off }) => off))

  const ids = ref(order?.used ? [order.used] : [])
  const idsOf = (packets: RedPacket[]) => packets.map(({ userVoucherId }) => userVoucherId)
  const ticked = computed(() =>
    usable.value.map(({ packet }) => packet).filter(({ userVoucherId }) => ids.value.includes(userVoucherId)),
  )
  const isTicked = (packet: RedPacket) => ticked.value.includes(packet)
  const used = computed(() => order && choosePacket(wallet.redPackets ?? [], order, ids.value).used)

  return {
    state,
    load,
    usable,
    isTicked,
    unusable: computed(() => packets.value.filter(({ off }) => !off)),
    /** The red packet that the order uses with these ticks. */
    used,
    stateOf(packet: RedPacket) {
      if (packet.userVoucherId === used.value?.userVoucherId) return 'used'
      return ticked.value.some((other) => other !== packet && !canCombine(packet, other)) ? 'passed' : undefined
    },
    tick(packet: RedPacket) {
      const others = ticked.value.filter((other) => other !== packet)
      ids.value = idsOf(isTicked(packet) ? others : [packet, ...others.filter((other) => canCombine(packet, other))])
    },
    choose: () => answer(idsOf(ticked.value)),
    chooseNone: () => answer([NO_PACKET]),
  }
}
