import { defineStore } from 'pinia'
import { readRecord } from './record'

export interface UserInfo {
  userId: number
  nickName: string
  avatarUrl: string
  /** 0 not given, 1 male, 2 female. */
  gender: number
  mobile: string
  phoneNumber: string
  email: string
  favoriteFood: string
  forbidFood: string
  /** 3 for the operator's own people. */
  userType: number
  countryCode: string
  isNewUser: boolean
  wechatLoginAuth?: 'Y'
}

export interface VipInfo {
  /** 4 is the highest level, with a page of its own. */
  memberLevel: number
  memberLevelName: string
  nextMemberLevelName: string
  pointsValue: number
  pointsLevel: number
  /** 0 on the top level. */
  nextLevel: number
  expireDate: string
  /** "A" has a level; "I": the profile is still to be completed. Whoever has another one is no member. */
  memberStatus: string
  doublePoint: string
  isExpire: boolean
  continuousBooking: string | number
}

/** Who uses the app. A visitor has a token too, but no `userId`. */
export const useSession = defineStore('session', {
  state: () => ({
    userId: 0,
    accessToken: '',
    openId: '',
    unionId: '',
    sessionKey: '',
    /** The user as membership orders and card payments name him. */
    encryptedUserId: '' as string | number,
    isNewUser: true,
    userInfo: {} as Partial<UserInfo>,
    vipInfo: undefined as VipInfo | undefined,
    /** The description of this device that the order service last had. */
    appModel: '',
  }),
  getters: {
    isSignedIn: (state) => state.userId > 0,
    /** Nobody is signed in, nor about to be signed in again. */
    isVisitor: ({ userId, accessToken }) => !userId && (accessToken !== '' || !readRecord()?.type),
  },
})

/** Remembers the user, to know later whether he is still here: what he has begun is none of the next one's. */
export function rememberUser() {
  const session = useSession()
  const { userId } = session
  return { userId, isStillHere: () => session.userId === userId }
}
