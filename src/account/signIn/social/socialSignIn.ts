import { track } from '@/app/reports'
import { isUnanswered } from '@/app/services/http'
import { INVITER, signIn, useSession } from '@/app/session'
import { showToast } from '@/kit/dialogs'
import { authoriseApple, authoriseFacebook, authoriseWechat } from '@/kit/otherApps/accounts'
import { open } from '@/kit/pages'
import { t } from '@/locale'
import { socialSignInPhonePage, type SocialAccount } from '../../routes'
import { checkBinding, updateChatProfile } from '../../services'
import { runSignIn } from '../runSignIn'

/** Asks the user for access to their account with each provider. Returns `undefined` if they refuse. */
const authorise = {
  async apple(): Promise<SocialAccount | undefined> {
    const given = await authoriseApple()
    if (!given) return void showToast(t('fixed.appleUnsupported'), { duration: 2000 })
    return {
      id: { appleId: given.authResult.openid },
      signIn: (phone) => signIn('apple', { ...given, ...phone }),
    }
  },

  async wx(): Promise<SocialAccount | undefined> {
    const given = await authoriseWechat()
    if (!given) return
    const {
      account: { openid: openId, unionid: unionId },
      profile,
    } = given
    track('register', { type: '微信', nickName: profile.nickName })
    return {
      id: { openIdApp: openId, unionId },
      async signIn(phone) {
        const outcome = await signIn('wechat', { openId, unionId, ...phone })
        if (outcome.ok) void updateChatProfile({ userId: useSession().userId, userInfo: profile })
        return outcome
      },
    }
  },

  async faceBook(): Promise<SocialAccount | undefined> {
    const info = await authoriseFacebook()
    return (
      info && {
        id: { facebookId: info.id },
        async signIn(phone) {
          const outcome = await signIn('facebook', { info, ...phone })
          if (outcome.ok && !phone.otpCode) localStorage.removeItem(INVITER)
          return outcome
        },
      }
    )
  },
}

export type Provider = keyof typeof authorise

/**
 * Signs in with a social account, and asks for a mobile number if the account has none yet. Returns whether the user is
 * signed in.
 */
export async function socialSignIn(provider: Provider, isStillWaiting: () => boolean) {
  const account = await authorise[provider]()
  if (!account) return false
  const reply = await checkBinding(account.id, { loading: 'common.waiting' })
  if (!isStillWaiting()) return false
  if (isUnanswered(reply)) {
    showToast(t('tips.requestFailed'))
    return false
  }
  const mobile = reply.ok && reply.data?.mobile
  if (mobile) return runSignIn('account', () => account.signIn({ mobile }))
  return Boolean(await open(socialSignInPhonePage, { fromLogin: 'yes', loginType: provider }, account))
}
