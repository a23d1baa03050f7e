export { requestOtp, verifyOtp } from './codes'
export { FIRST_LOGIN, INVITER, signIn, type SignInOutcome } from './signIn'
export { autoLogin, followOtherWindows, restartSession, signOut, whenReady } from './start'
export { useSession, type UserInfo, type VipInfo } from './store'
