/*
 * Keeps one wallet per user, creates it when it is first asked for, and fills those of two known
 * users at the start. This happens right away, so world must already hold its users.
 */
import { people } from '../world/catalogue/known.ts'
import { currencyIn } from '../world/money.ts'
import type { World } from '../world/world.ts'
import { addPastTransactions } from './pastTransactions.ts'
import { aFew, ofEveryKind } from './redPackets.ts'
import { createWallet } from './wallet.ts'

/** The wallets of all users. */
export function createWallets({ clock, countries, users }: World) {
  const wallets = new Map<number, ReturnType<typeof createWallet>>()
  // Shared by all wallets, so no two users get a red packet with the same id.
  let packets = 0

  function createFor(userId: number) {
    const countryCode = users.byId(userId)?.info.countryCode ?? ''
    return createWallet(clock, { countryCode, currencySign: currencyIn(countryCode, countries) }, () => ++packets)
  }

  function of(userId: number) {
    const wallet = wallets.get(userId) ?? createFor(userId)
    wallets.set(userId, wallet)
    return wallet
  }

  const [linMei, arjun] = [of(people.linMei), of(people.arjun)]
  addPastTransactions(linMei, clock.now(), 42.6)
  for (const gift of ofEveryKind) linMei.give(gift)
  arjun.receive(3.5)
  for (const gift of aFew) arjun.give(gift)
  return {
    of,
    /** The user's wallet, if they can pay with it in this country. */
    in(countryCode: string, userId: number) {
      // Only two known countries that differ rule the wallet out. If either is missing, the user's
      // wallet is returned.
      const home = users.byId(userId)?.info.countryCode
      return home && countryCode && home !== countryCode ? undefined : of(userId)
    },
  }
}
