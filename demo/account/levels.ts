import type { VipInfo } from '@/app/session'
import type { Bilingual } from '../server/language.ts'
import { timeIn, writtenTime } from '../world/calendar.ts'
import type { World } from '../world/world.ts'
import type { User } from './users.ts'

/** The levels that points lead to. */
export const levels = [
  { from: 0, name: { en: 'Regular', zh: '普通会员' } },
  { from: 300, name: { en: 'Silver', zh: '白银会员' } },
  { from: 1000, name: { en: 'Gold', zh: '黄金会员' } },
  { from: 3000, name: { en: 'SVIP', zh: 'SVIP' } },
]

/** The user's level. Those who pay for SVIP have the highest one, whatever their points are. */
export function levelOf({ info, isMember, points }: User, { clock, svip }: World): Bilingual<VipInfo> {
  const paid = svip.of(info.userId)
  const at = paid ? levels.length - 1 : levels.findLastIndex(({ from }) => from <= points.earned)
  const next = levels[at + 1]
  const endOfYear = `${timeIn(info.countryCode, clock.now()).getUTCFullYear()}-12-31 23:59:59`
  // Only the highest level has to be reached each year.
  const until = next ? '' : endOfYear
  return {
    memberLevel: at + 1,
    memberLevelName: levels[at]!.name,
    nextMemberLevelName: next?.name ?? '',
    pointsValue: points.balance,
    pointsLevel: points.earned,
    nextLevel: next?.from ?? 0,
    expireDate: paid ? writtenTime(info.countryCode, paid.until) : until,
    memberStatus: isMember ? 'A' : 'I',
    doublePoint: 'I',
    isExpire: false,
    continuousBooking: paid?.renews ? 'Y' : 'N',
  }
}
