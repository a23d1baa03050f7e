/*
 * Holds what each member level asks and gives, in both languages, as strings that look like JSON
 * but have a fullwidth comma between `condition` and `right`, so a plain `JSON.parse` rejects
 * them. The order of the list matters: the services pair it with `levels` by index and take the
 * last entry for SVIP.
 */
import type { LevelDescription } from '@/membership/levels/readDescription'
import type { Language, Text } from '../../server/language.ts'

/** The operator's editors separate the two parts of a description with a Chinese comma. */
const written = ({ condition, right }: LevelDescription) =>
  `{"condition":${JSON.stringify(condition)}，"right":${JSON.stringify(right)}}`

/**
 * Each language is written on its own. The English of the second level begins `{"condition":"From
 * 300 coins"，"right":["All that`, with ordinary commas inside the array.
 */
const described = ({ en, zh }: Record<Language, LevelDescription>): Text => ({ en: written(en), zh: written(zh) })

/** What the levels are about, the lowest first. */
export const descriptions = [
  described({
    en: { condition: 'Complete your profile', right: ['A delivery coupon every month', 'Coins for each order'] },
    zh: { condition: '完善会员信息', right: ['每月一张配送费红包', '每笔订单都有金币'] },
  }),
  described({
    en: { condition: 'From 300 coins', right: ['All that Regular members have', 'A second coupon every month'] },
    zh: { condition: '累计300金币', right: ['享普通会员全部权益', '每月多领一张好食红包'] },
  }),
  described({
    en: { condition: 'From 1,000 coins', right: ['All that Silver members have', 'Dinner is on us, a little'] },
    zh: { condition: '累计1000金币', right: ['享白银会员全部权益', '每月晚餐红包'] },
  }),
  described({
    en: {
      condition: 'From 3,000 coins, or month by month',
      right: ['All that Gold members have', 'The largest coupon every month', 'Offers of member restaurants first'],
    },
    zh: {
      condition: '累计3000金币，或按月开通',
      right: ['享黄金会员全部权益', '每月最大额盛宴红包', '会员商家活动优先享'],
    },
  }),
]
