import { defineStore } from 'pinia'
import type { UserInfo, VipInfo } from './services'

/** Where the device keeps how to sign its user in again. */
export const SIGN_IN_RECORD = 'loginInfo'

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
    whatsAppUrl: '',
  }),
  getters: {
    isSignedIn: (state) => state.userId > 0,
    /** Nobody is signed in, nor about to be signed in again. */
    isVisitor: ({ userId, accessToken }) => !userId && (accessToken !== '' || !localStorage.getItem(SIGN_IN_RECORD)),
  },
})
