import type { RedPacket } from '@/app/wallet'
import { englishOf } from '../server/language.ts'
import { dayOf, timeIn } from '../world/catalogue/hours.ts'
import type { World } from '../world/world.ts'
import { aFew, type Gift, ofEveryKind } from './redPackets.ts'

export type Wallet = ReturnType<ReturnType<typeof createWallets>['of']>

function isWithin(period: string, time: Date) {
  const [from = '', to = ''] = period.split('-')
  const hour = time.toTimeString().slice(0, 5)
  return from <= hour && hour < to
}

const toTheCent = (amount: number) => Number(amount.toFixed(2))

/** What users have to pay with, in the money of their country. */
export function createWallets(world: World) {
  let given = 0

  function createWallet(countryCode: string) {
    let balance = 0
    let packets: RedPacket[] = []
    const clock = () => timeIn(countryCode, world.clock.now())

    /** How a red packet is now. */
    function today(packet: RedPacket): RedPacket {
      const { expireDate, periodTime } = packet
      return {
        ...packet,
        status: expireDate && expireDate < dayOf(clock()) ? 'E' : 'A',
        periodStatus: periodTime ? isWithin(periodTime, clock()) ? 'A' : 'I' : undefined,
      }
    }

    return {
      get balance() { return balance },
      receive(amount: number) {
        if (!(amount > 0)) throw new RangeError(`Not an amount: ${amount}`)
        balance = toTheCent(balance + amount)
      },
      pay(amount: number) {
        if (!(amount >= 0 && amount <= balance)) throw new RangeError(`${balance} can't pay ${amount}`)
        balance = toTheCent(balance - amount)
      },
      /** In the order in which they are offered. */
      get redPackets() { return packets.map(today) },
      give({ days, ...gift }: Gift) {
        const expires = clock()
        expires.setDate(expires.getDate() + days)
        given += 1
        packets.push({
          ...gift,
          id: given,
          userVoucherId: 70_000 + given,
          nameEn: englishOf(gift.name),
          status: 'A',
          currencySign: currencyIn(countryCode),
          expireDate: dayOf(expires),
        })
      },
      /** Takes a red packet out for good. */
      use(userVoucherId: number) {
        packets = packets.filter((packet) => packet.userVoucherId !== userVoucherId)
      },
    }
  }

  /** As the app writes it: Singapore's dollars are told from others. */
  function currencyIn(countryCode: string) {
    const { activeGroupWidget, ...countries } = world.countries
    const { currencySign = '$' } = Object.entries(countries).find(([code]) => code === countryCode)?.[1] ?? {}
    return countryCode === 'SG' ? 'S$' : currencySign
  }

  const wallets = new Map<number, ReturnType<typeof createWallet>>()
  function of(userId: number) {
    const wallet = wallets.get(userId) ?? createWallet(world.users.byId(userId)?.info.countryCode ?? '')
    wallets.set(userId, wallet)
    return wallet
  }

  const [linMei, arjun] = ['91234567', '82345678'].map((mobile) => of(world.users.byMobile(mobile)!.info.userId))
  linMei!.receive(42.6)
  for (const gift of ofEveryKind) linMei!.give(gift)
  arjun!.receive(3.5)
  for (const gift of aFew) arjun!.give(gift)

  return { of }
}
