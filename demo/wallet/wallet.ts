/*
 * Builds one user's wallet from a ledger, which keeps the money, and a list of red packets. Using
 * a packet only notes its id, so it can be given back later. The state of a packet is worked out
 * at each reading, because it depends on the clock.
 */
import { dayOf, timeIn, timeOfDay } from '../world/calendar.ts'
import type { Clock } from '../world/clock.ts'
import { createLedger } from './ledger.ts'
import type { Gift, OwnPacket } from './redPackets.ts'

interface Country {
  countryCode: string
  currencySign: string
}

function isWithin(period: string, time: Date) {
  // Times are compared as text, and the end is excluded: '11:00-14:00' holds '11:00' but not
  // '14:00'.
  const [from = '', to = ''] = period.split('-')
  const hour = timeOfDay(time)
  return from <= hour && hour < to
}

/** The money and the red packets of one user, in the currency of their country. */
export function createWallet(clock: Clock, { countryCode, currencySign }: Country, nextId: () => number) {
  const ledger = createLedger(clock, countryCode)
  const given: Omit<OwnPacket, 'status' | 'periodStatus'>[] = []
  const used = new Set<number>()
  const time = () => timeIn(countryCode, clock.now())

  return {
    transactions: ledger.transactions,
    // A getter, since a copied number would stay at its first value.
    get balance() {
      return ledger.balance
    },
    receive: ledger.receive,
    pay: ledger.pay,

    /** The unused ones, in the order in which they were given. Expired ones come last. */
    get redPackets() {
      return given
        .filter(({ userVoucherId }) => !used.has(userVoucherId))
        .map((packet): OwnPacket => {
          const { expireDate = '', periodTime } = packet
          const periodStatus = periodTime && !isWithin(periodTime, time()) ? 'I' : 'A'
          // A packet still counts on its expiry date itself. 'A' sorts before 'E', and the stable
          // sort keeps the order of giving within both.
          return { ...packet, periodStatus, status: expireDate < dayOf(time()) ? 'E' : 'A' }
        })
        .sort((one, other) => one.status.localeCompare(other.status))
    },
    give({ days, promoter = 1000, ...gift }: Gift) {
      const id = nextId()
      const expires = time()
      // Days past the end of a month roll over into the next.
      expires.setUTCDate(expires.getUTCDate() + days)
      const packet = {
        ...gift,
        promoter,
        id,
        userVoucherId: 70_000 + id,
        nameEn: gift.name.en,
        currencySign,
        expireDate: dayOf(expires),
      }
      given.push(packet)
      return packet
    },
    use: (userVoucherId: number) => void used.add(userVoucherId),
    giveBack: (userVoucherId: number) => void used.delete(userVoucherId),
  }
}
