/*
 * Holds the wording of the invite page and of its rules in English and Chinese, as plain data. The
 * image names in it are file names without a path, which the last route of pictures.ts takes apart
 * again to choose a drawing and a language.
 */
import type { InLanguages, InvitePageInfo, SentStep } from '@/membership/invite/services'

/**
 * The image 'link' becomes "step-link.png", and pictures.ts looks up "link" among its steps. A new
 * name here needs a drawing there.
 */
const step = (title: string, process: [string, string], image: string): SentStep => ({
  'title:': title,
  process,
  images: [`step-${image}.png`],
})

/** The texts and pictures of the page that invites friends. */
export const invitePage: InLanguages<InvitePageInfo> = {
  en: {
    banner: 'banner-en.png',
    share: { title: 'Your first meals are cheaper with my link', image: 'share-en.png' },
    processList: [
      step('Send your link', ['You', 'A friend'], 'link'),
      step('Your friend signs up', ['New number', 'Account'], 'friend'),
      step('You save on delivery', ['Coupon', 'Next order'], 'voucher'),
    ],
  },
  zh: {
    banner: 'banner-zh.png',
    share: { title: '用我的链接注册，前几餐更优惠', image: 'share-zh.png' },
    processList: [
      step('发送您的链接', ['您', '好友'], 'link'),
      step('好友注册', ['新手机号', '新账号'], 'friend'),
      step('您省下运费', ['运费券', '下一单'], 'voucher'),
    ],
  },
}

/**
 * These sentences describe what invitations.ts does: the 30 days are the days given in thank, and
 * "counts once" rests on invitedBy. A change there must be made in both languages here.
 */
export const inviteRules = {
  en: {
    pageTitle: 'Terms and conditions',
    title: 'How inviting works',
    list: [
      'A friend counts who signs up through your link with a number that has no account yet.',
      'You get one delivery coupon for each friend. It is valid for 30 days.',
      'Another coupon follows when your friend completes the member profile.',
      'Each friend counts once, for whoever invited them first.',
    ],
    reminder: { title: 'Good to know', content: 'Coupons are yours as soon as your friend has signed up.' },
  },
  zh: {
    pageTitle: '活动规则',
    title: '邀请规则',
    list: [
      '好友须通过您的链接、使用未注册过的手机号完成注册。',
      '每邀请一位好友，您可获得一张运费券，有效期30天。',
      '好友完善会员信息后，您还可再获得一张红包。',
      '每位好友只计一次，归最先邀请的用户所有。',
    ],
    reminder: { title: '温馨提示', content: '好友注册成功后，奖励会立即发放至您的红包。' },
  },
}
