import { isText, keepInWindow, readStored, store } from '@/kit/device/storage'

export interface AppleAccount {
  openid: string
  [given: string]: unknown
}
export interface FacebookAccount {
  id: string
  name: string
  email?: string
  picture?: unknown
}

/** What the device needs to sign the user in again. Some ways to sign in leave nothing. */
export type Credentials =
  | { type: 'mobile'; mobile: string }
  | { type: 'wechat'; openId: string; unionId: string; mobile: string }
  | { type: 'apple'; appleInfo: { authResult: AppleAccount; mobile: string } }
  | { type: 'facebook'; facebookInfo: { info: FacebookAccount; mobile: string } }
  | { type: 'alipay' }
  | { type?: undefined }

/** What the device stores about its user. */
export type SignInRecord = Credentials & { userId: number; nickName: string; accessToken: string }

export const SIGN_IN_RECORD = 'loginInfo'

/** The device stores here who invited its user, until a new account reports it. */
export const INVITER = 'inusr_inviteUserId'

/** The device stores here that a gift has been waiting for the user since their first sign-in. */
export const FIRST_LOGIN = 'showFirstLogin'

function isSound(record: SignInRecord) {
  const { userId, accessToken } = record
  if (!(userId > 0 && isText(accessToken))) return false
  switch (record.type) {
    case 'mobile':
      return isText(record.mobile)
    case 'wechat':
      return [record.openId, record.unionId, record.mobile].every(isText)
    case 'apple':
      return record.appleInfo.authResult.openid
    case 'facebook':
      return record.facebookInfo.info.id
    default:
      return true
  }
}

export const readRecord = () => readStored(SIGN_IN_RECORD, isSound)

/** The window stores the id of its user here. */
export const WINDOW_USER = 'userId'

export function storeRecord(record: SignInRecord) {
  store(SIGN_IN_RECORD, record)
  keepInWindow(WINDOW_USER, record.userId)
}

/** The id of the user who is signed in on this device, or 0. */
export const deviceUser = () => {
  const record = readRecord()
  return record?.accessToken ? record.userId : 0
}

/**
 * Forgets how the user signs in. Their id stays: everything else on the device belongs to them, and is cleared when somebody
 * else signs in.
 */
export function forgetCredentials() {
  const record = readRecord()
  if (record) store(SIGN_IN_RECORD, { userId: record.userId, nickName: '', accessToken: '' } satisfies SignInRecord)
}

/** Stores the user's new number for signing in. The old one may belong to somebody else soon. */
export function updateStoredMobile(mobile: string) {
  const record = readRecord()
  if (record?.type === 'mobile') storeRecord({ ...record, mobile })
}
