/*
 * Holds what phones in Malaysia and Vietnam are shown, as plain data without request or language.
 * The services look a country up by its code, lay its newYear fields over the usual ones in
 * season, and turn each advert into a banner with a picture path and a link in the phone's
 * language. Optional fields left out here reach the phone as empty lists or a closed campaign. The
 * restaurant behind each storefront link has to be in the same country and take orders, which the
 * test of the services checks.
 */
import { storefront } from '../../world/catalogue/restaurant.ts'
import type { CountryAdvertising } from './advert.ts'
import { friends, newYearDinners, poster } from './shared.ts'

/**
 * In the New Year season the poster is replaced and the campaign and festival cards appear, while
 * banners, promotion, fan groups and sponsors stay, because newYear doesn't name them. The last
 * banner has the action "share", so it is also the one invitation for new users. The
 * membershipPromotion takes the place of the promotion only for signed-in users without any
 * membership.
 */
export const malaysia: CountryAdvertising = {
  poster: poster('evening', { en: 'Causeway Kitchen cooks tonight', zh: '长堤小厨，今晚开火' }, storefront(207)),
  banners: [
    {
      picture: 'claypot',
      title: { en: 'The crust is the best part', zh: '锅巴最香' },
      text: { en: '15% off at Claypot Alley', zh: '瓦煲巷满RM60八五折' },
      adLink: storefront(202),
      bannerStyle: '#ffdfbf',
    },
    {
      picture: 'noodles',
      title: { en: 'One burner, one uncle', zh: '一个炉头，一位大叔' },
      text: { en: "Uncle Wok, from five o'clock", zh: '镬气叔，五点开炉' },
      adLink: storefront(205),
      bannerStyle: '#ffe6a3',
    },
    friends({ en: 'Send a friend RM15 off', zh: '送好友RM15优惠券' }),
  ],
  promotion: {
    picture: 'hargow',
    title: { en: 'Dim sum upstairs, coffee downstairs', zh: '楼上点心，楼下咖啡' },
    text: { en: 'RM8 off at Steam & Kopi', zh: '茶烟楼满RM50减RM8' },
    adLink: storefront(201),
  },
  membershipPromotion: {
    picture: 'membership',
    title: { en: 'Free delivery, all month', zh: '整月免运费' },
    text: { en: 'First month RM1', zh: '首月仅RM1' },
    adLink: '/user/pages/vip/index',
  },
  fanGroups: {
    text: { en: 'Deals before everybody else', zh: '福利抢先知' },
    about: { 'kopi-table': { en: 'The kopi table', zh: '咖啡茶座' } },
  },
  sponsors: [
    {
      name: { en: 'Steam & Kopi', zh: '茶烟楼' },
      picture: 'tarts',
      title: { en: 'Egg tarts at four', zh: '下午四点，蛋挞出炉' },
      adLink: storefront(201),
    },
  ],
  newYear: {
    poster: poster(
      'newYear',
      { en: 'Reunion dinners from Causeway Kitchen', zh: '长堤小厨，陪你过年' },
      storefront(207),
    ),
    campaign: [
      newYearDinners(storefront(207)),
      { picture: 'prawns', title: { en: 'Butter prawns', zh: '奶油虾' }, adLink: storefront(207) },
      { picture: 'tarts', title: { en: 'Pineapple tarts', zh: '黄梨酥' }, adLink: storefront(208) },
      { picture: 'hotpot', title: { en: 'Steamboat', zh: '火锅' }, adLink: storefront(209) },
    ],
    festivalCards: [
      {
        picture: 'claypot',
        title: { en: 'Busy cleaning?', zh: '忙着大扫除？' },
        text: { en: 'We cook tonight', zh: '今晚我们来做饭' },
        adLink: storefront(202),
      },
      {
        picture: 'noodles',
        title: { en: 'Long noodles, long life', zh: '长寿面，岁岁安' },
        text: { en: 'All through January', zh: '一月天天有' },
        adLink: storefront(205),
      },
    ],
  },
}

/**
 * No banner has the action "share" here, so the list of invitations is empty, and without a
 * membershipPromotion everybody gets the same promotion. In the campaign only the advert from
 * newYearDinners has the code "1" and gets the large picture; the other three get small ones. Its
 * second argument changes the English title alone.
 */
export const vietnam: CountryAdvertising = {
  poster: poster('evening', { en: 'Dim sum from Starfruit Garden', zh: '杨桃园点心，现点现蒸' }, storefront(302)),
  banners: [
    {
      picture: 'noodles',
      title: { en: 'Pulled with a bamboo pole', zh: '竹竿压面，老手艺' },
      text: { en: '30k₫ off at Embankment Noodles', zh: '堤岸面家满20万减3万₫' },
      adLink: storefront(301),
      bannerStyle: '#ffdfbf',
    },
    {
      picture: 'hargow',
      title: { en: 'Dim sum among the birds', zh: '鸟鸣院落里的点心' },
      text: { en: 'Starfruit Garden', zh: '杨桃园点心' },
      adLink: storefront(302),
      bannerStyle: '#d9ead0',
    },
  ],
  promotion: {
    picture: 'duck',
    title: { en: 'Duck leg, tangerine peel, time', zh: '陈皮慢炖鸭腿' },
    text: { en: 'Embankment Noodles', zh: '堤岸面家' },
    adLink: storefront(301),
  },
  newYear: {
    poster: poster('newYear', { en: 'Tết at Starfruit Garden', zh: '杨桃园点心，陪你过年' }, storefront(302)),
    campaign: [
      newYearDinners(storefront(302), 'Dinners for Tết'),
      { picture: 'duck', title: { en: 'Roast duck', zh: '烧鸭' }, adLink: storefront(301) },
      { picture: 'hargow', title: { en: 'Prawn dumplings', zh: '虾饺' }, adLink: storefront(302) },
      { picture: 'tarts', title: { en: 'Egg tarts', zh: '蛋挞' }, adLink: storefront(302) },
    ],
  },
}
