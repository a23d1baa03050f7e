import { randomUUID } from 'node:crypto'
import { type Context, Hono } from 'hono'
import type { checkBinding, register, SocialId } from '@/account/services'
import type {
  getVisitorToken,
  loginByAlipay,
  loginByApple,
  loginByCode,
  loginByFacebook,
  loginByPassword,
  loginByStoredMobile,
  loginByWechat,
  LoginResult,
} from '@/app/session/services'
import type { closeAccount, resetPassword } from '@/me/settings/services'
import { answer, forUsersOf, refusal, refusing } from '../server/answer.ts'
import { insist } from '../server/refusal.ts'
import type { Sent } from '../server/request.ts'
import { welcomeGifts } from '../wallet/redPackets.ts'
import type { World } from '../world/world.ts'
import { wrongCode } from './codeServices.ts'
import { isNickName } from './nameForOthers.ts'
import { accountsOf, digestOf, type User } from './users.ts'

export const numberTaken = { en: 'This number has an account already', zh: '该手机号已注册' }

const texts = {
  wrongPassword: { en: 'Wrong mobile number or password', zh: '手机号或密码错误' },
  signInAgain: { en: 'Please sign in again', zh: '请重新登录' },
  closed: { en: 'This account is closed', zh: '该账号已注销' },
  incomplete: { en: 'Please check the number and the password', zh: '请检查手机号和密码' },
}

export function loginServices(world: World) {
  /** The user whose phone got the code. A new number makes a new user. */
  function userByCode({ mobile, otpCode = '' }: { mobile: string; otpCode?: string }, nickName?: string) {
    const user = world.users.byMobile(mobile)
    const phoneNumber = world.codes.use({ mobile, phoneNumber: user?.info.phoneNumber }, otpCode)
    insist(phoneNumber, wrongCode)
    return user ?? world.users.add({ mobile, phoneNumber, nickName: isNickName(nickName) ? nickName : mobile })
  }

  function accept(
    { info, encryptedUserId, appModel }: User,
    accessToken: string = world.sessions.open(info.userId),
  ): LoginResult {
    const { userId, nickName, mobile, isNewUser } = info
    info.isNewUser = false
    if (isNewUser) for (const gift of welcomeGifts(info.countryCode)) world.wallets.of(userId).give(gift)
    return {
      userId,
      accessToken,
      userStatus: 'A',
      isNewUser,
      isGivenVoucher: isNewUser,
      invitateCount: world.users.all.filter(({ invitedBy }) => invitedBy === userId).length,
      encryptedUserId,
      appModel,
      nickName,
      mobile,
    }
  }

  function signIn(c: Context, user: User, accessToken?: string) {
    insist(!user.isClosed, texts.closed)
    return answer<typeof loginByCode>(c, accept(user, accessToken))
  }

  /** Signs in with an account elsewhere. A new one is tied to the phone that the code went to. */
  function signInWithAccount(
    c: Context,
    ids: SocialId | { alipayId: string },
    phone: { mobile: string; otpCode?: string },
    { nickName, ...more }: Partial<LoginResult> = {},
  ) {
    const accounts = accountsOf(ids)
    const owner = world.users.byAccount(accounts)
    const user = owner ?? userByCode(phone, nickName)
    if (user.isClosed) {
      return answer<typeof loginByApple>(c, { userId: user.info.userId, accessToken: '', userStatus: 'I' })
    }
    if (!owner) user.accounts.push(...accounts)
    return answer<typeof loginByApple>(c, { ...accept(user), ...more })
  }

  const forUsers = forUsersOf(world)
  return new Hono()
    .onError(
      refusing((errorMessage) => ({ ...refusal(errorMessage), data: { errorMessage } satisfies Partial<LoginResult> })),
    )
    .post('/uniapi/order/visitor/token', (c) =>
      answer<typeof getVisitorToken>(c, { accessToken: world.sessions.open() }),
    )
    .post('/uniapi/mobile/login/v3', async (c) => {
      const { inviteUserId, ...phone } = await c.req.json<Sent<typeof loginByCode>>()
      const user = userByCode(phone)
      world.invitations.join(user, Number(inviteUserId))
      return signIn(c, user)
    })
    .post('/uniapi/login/by/loginid', async (c) => {
      const { mobile, password } = await c.req.json<Sent<typeof loginByPassword>>()
      const user = world.users.byMobile(mobile)
      insist(user?.password && user.password === password, texts.wrongPassword)
      return signIn(c, user)
    })
    .post('/uniapi/mobile/login/v2', async (c) => {
      const { mobile, accessToken } = await c.req.json<Sent<typeof loginByStoredMobile>>()
      const user = world.users.byId(world.sessions.userOf(accessToken))
      // The stored number may be an old one of this user, but not somebody else's.
      const owner = world.users.byMobile(mobile) ?? user
      insist(user && user === owner, texts.signInAgain)
      return signIn(c, user, accessToken)
    })
    .post('/wxapi/order/login/v2', async (c) => {
      const { openIdApp, unionId, ...phone } = await c.req.json<Sent<typeof loginByWechat>>()
      return signInWithAccount(c, { openIdApp, unionId }, phone, { openIdApp, unionId, session_key: randomUUID() })
    })
    .post('/uniapi/apple/login', async (c) => {
      const { authResult, ...phone } = await c.req.json<Sent<typeof loginByApple>>()
      return signInWithAccount(c, { appleId: authResult.openid }, phone)
    })
    .post('/uniapi/facebook/login', async (c) => {
      const { info, ...phone } = await c.req.json<Sent<typeof loginByFacebook>>()
      return signInWithAccount(c, { facebookId: info.id }, phone, { nickName: info.name })
    })
    .post('/api/customer/alipay/mp/login', async (c) => {
      const { authCode } = await c.req.json<Sent<typeof loginByAlipay>>()
      const accounts = accountsOf({ alipayId: authCode })
      // These users aren't asked for a phone.
      if (!world.users.byAccount(accounts)) world.users.add({}, { accounts })
      return signInWithAccount(c, { alipayId: authCode }, { mobile: '' })
    })
    .post('/wxapi/order/thirdparty/mobile/binding/check', async (c) => {
      const user = world.users.byAccount(accountsOf(await c.req.json<Sent<typeof checkBinding>>()))
      return answer<typeof checkBinding>(c, { mobile: user?.info.mobile ?? '' })
    })
    .post('/uniapi/mobile/register', async (c) => {
      const { mobile, password, areaCode, nickName, inviteUserId } = await c.req.json<Sent<typeof register>>()
      const phoneNumber = areaCode + mobile
      insist(/^\d{5,15}$/.test(mobile) && /^[\da-f]{32}$/.test(password) && isNickName(nickName), texts.incomplete)
      insist(!world.users.byMobile(mobile), numberTaken)
      // Vietnamese numbers register without a code.
      insist(areaCode === '+84' || world.codes.takeVerified(phoneNumber, 'divudodu-memberinfo'), wrongCode)
      const user = world.users.add({ mobile, phoneNumber, nickName }, { password })
      world.invitations.join(user, Number(inviteUserId))
      return answer<typeof register>(c, null)
    })
    .post(
      '/api/resetPassword',
      forUsers(async (c, user) => {
        const { newPassword } = await c.req.json<Sent<typeof resetPassword>>()
        insist(typeof newPassword === 'string' && /^.{6,16}$/s.test(newPassword), texts.incomplete)
        insist(world.codes.takeVerified(user.info.phoneNumber, 'resetPSW'), wrongCode)
        user.password = digestOf(newPassword)
        return answer<typeof resetPassword>(c, { success: true })
      }),
    )
    .post(
      '/api/closeAccount',
      forUsers((c, user) => {
        const { userId } = user.info
        user.isClosed = true
        world.sessions.end(userId)
        world.netsCards.delete(userId)
        return answer<typeof closeAccount>(c, null, { success: true })
      }),
    )
}
