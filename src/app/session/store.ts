import { defineStore } from 'pinia'
import { readRecord } from './record'

export interface UserInfo {
  userId: number
  nickName: string
  /** The real name, if the services know it. */
  userName?: string
  avatarUrl: string
  /** 0 unknown, 1 male, 2 female. */
  gender: number
  mobile: string
  phoneNumber: string
  email: string
  favoriteFood: string
  forbidFood: string
  /** 3 for the operator's staff. */
  userType: number
  countryCode?: string
  isNewUser: boolean
  wechatLoginAuth?: 'Y'
}

export interface VipInfo {
  /** 4 is the highest level. It has a page of its own. */
  memberLevel: number
  memberLevelName: string
  nextMemberLevelName: string
  pointsValue: number
  pointsLevel: number
  /** 0 for members on the highest level. */
  nextLevel: number
  /** Missing for a level that doesn't end. */
  expireDate?: string
  /** "A": a member with a level. "I": a member whose profile isn't complete yet. Others aren't members. */
  memberStatus: string
  doublePoint: string
  isExpire: boolean
  continuousBooking: string | number
}

/** The user of the app. Visitors have a token too, but no `userId`. */
export const useSession = defineStore('session', {
  state: () => ({
    userId: 0,
    accessToken: '',
    openId: '',
    unionId: '',
    sessionKey: '',
    /** The user's id in membership orders and card payments. */
    encryptedUserId: '' as string | number,
    isNewUser: true,
    userInfo: {} as Partial<UserInfo>,
    vipInfo: undefined as VipInfo | undefined,
    /** The last description of this device that the order service got. */
    appModel: '',
  }),
  getters: {
    isSignedIn: (state) => state.userId > 0,
    /** Nobody is signed in, and no stored user is being signed in again. */
    isVisitor: ({ userId, accessToken }) => !userId && (accessToken !== '' || !readRecord()?.type),
  },
})

/** Remembers the current user. `isStillHere` tells later whether somebody else has signed in meanwhile. */
export function rememberUser() {
  const session = useSession()
  const { userId } = session
  return { userId, isStillHere: () => session.userId === userId }
}
