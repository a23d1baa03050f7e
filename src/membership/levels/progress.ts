import type { VipInfo } from '@/app/session'

/** The day on which a level ends: "2025-04-05". */
export const lastDayOf = ({ expireDate = '' }: Pick<VipInfo, 'expireDate'>) => expireDate.slice(0, 10)

/** How far a member has come to the next level, in percent. */
export const percentToNext = ({ nextLevel, pointsLevel }: Pick<VipInfo, 'nextLevel' | 'pointsLevel'>) =>
  nextLevel > 0 ? Math.min(Math.round((100 * pointsLevel) / nextLevel), 100) : 100
