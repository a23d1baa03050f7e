import { createAddresses } from '../account/addresses/addresses.ts'
import { createAdvertising } from '../home/advertising/advertising.ts'
import { createCatalogue } from './catalogue/catalogue.ts'
import { createClock } from './clock.ts'
import { createCodes } from '../account/codes.ts'
import { createLikes } from '../home/lists/likes.ts'
import { cardKindsByCountry, createCardSales } from '../membership/cards.ts'
import { createSessions } from '../account/sessions.ts'
import { countrySettings } from './settings.ts'
import { createUsers } from '../account/users.ts'

export type World = ReturnType<typeof createWorld>

/** Everything that the operator's services know. Starting anew puts a fresh one in its place. */
export function createWorld(now?: string | number) {
  const clock = createClock(now)
  const users = createUsers()
  const countries = countrySettings()
  return {
    clock,
    users,
    addresses: createAddresses(users),
    sessions: createSessions(),
    codes: createCodes(clock),
    countries,
    catalogue: createCatalogue(countries),
    likes: createLikes(),
    /** What the app has told about its use, and what its users had to say. */
    reports: { events: [] as object[], behaviour: [] as object[], feedback: [] as object[] },
    cardKinds: cardKindsByCountry(),
    cardSales: createCardSales(),
    advertising: createAdvertising(),
    /** Those that are open. Whose it is stands first among its users. */
    groupOrders: [] as { orderTransactionId: number; userIds: number[] }[],
  }
}
