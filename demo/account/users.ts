import { createHash, randomUUID } from 'node:crypto'
import type { UserInfo } from '@/app/session'
import { countries } from '../../src/app/place/countries.ts'

export interface User {
  info: UserInfo & { countryCode: string }
  /** The digest that the app sends. It is empty where the user never chose a password. */
  password: string
  isClosed: boolean
  /** Accounts elsewhere that sign this user in, such as `appleId:…`. */
  accounts: string[]
  /** The name that payment pages use for the user. */
  encryptedUserId: string
  invitedBy?: number
  /** Whether the member profile is complete. */
  isMember: boolean
  points: { balance: number; earned: number }
  /** The last device that the user signed in on, in its own words. */
  appModel: string
}

/** MD5, as the app digests passwords. */
export const digestOf = (password: string) => createHash('md5').update(password).digest('hex')

/** The names of accounts elsewhere, made of the ids that the app sends. */
export const accountsOf = (ids: object) => Object.entries(ids).flatMap(([name, id]) => (id ? [`${name}:${id}`] : []))

const everyAccountOf = (id: string) =>
  accountsOf({
    openIdApp: `wx-${id}`,
    unionId: `wxu-${id}`,
    appleId: `apple-${id}`,
    facebookId: `fb-${id}`,
    alipayId: `ali-${id}`,
  })

export function createUsers() {
  const all: User[] = []

  function add(info: Partial<UserInfo>, more: Partial<User> = {}) {
    const { mobile = '', phoneNumber = '' } = info
    const user: User = {
      info: {
        userId: 10_001 + all.length,
        nickName: mobile,
        avatarUrl: '',
        gender: 0,
        mobile,
        phoneNumber,
        email: '',
        favoriteFood: '',
        forbidFood: '',
        userType: 0,
        countryCode: countries.find(({ dialCode }) => dialCode + mobile === phoneNumber)?.code ?? '',
        isNewUser: true,
        ...info,
      },
      password: '',
      isClosed: false,
      accounts: [],
      encryptedUserId: randomUUID(),
      isMember: false,
      points: { balance: 0, earned: 0 },
      appModel: '',
      ...more,
    }
    all.push(user)
    return user
  }

  const addSample = (
    nickName: string,
    mobile: string,
    dialCode: string,
    info: Partial<UserInfo>,
    more?: Partial<User>,
  ) =>
    add(
      {
        nickName,
        mobile,
        phoneNumber: dialCode + mobile,
        avatarUrl: `/pictures/avatar/${encodeURIComponent(nickName)}`,
        isNewUser: false,
        ...info,
      },
      { password: digestOf('noodles88'), isMember: true, ...more },
    )

  addSample(
    'Lin Mei',
    '91234567',
    '+65',
    {
      gender: 2,
      email: 'lin-mei@example.com',
      favoriteFood: 'Dandan noodles',
      forbidFood: 'Peanuts',
    },
    { accounts: everyAccountOf('lin-mei'), points: { balance: 268, earned: 420 } },
  )
  addSample('Arjun', '82345678', '+65', { gender: 1 }, { accounts: everyAccountOf('arjun'), isMember: false })
  addSample('Thảo', '912345678', '+84', { gender: 2 }, { points: { balance: 35, earned: 35 } })
  addSample('Old Chen', '93456789', '+65', { gender: 1 }, { accounts: everyAccountOf('old-chen'), isClosed: true })

  return {
    all,
    add,
    byId: (userId?: number) => all.find(({ info }) => info.userId === userId),
    byMobile: (mobile: string) => all.find(({ info }) => mobile && info.mobile === mobile),
    byAccount: (accounts: string[]) => all.find((user) => accounts.some((one) => user.accounts.includes(one))),
  }
}
