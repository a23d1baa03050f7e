import type { VipInfo } from '@/app/session'

/** How far a member has come to the next level, in percent. */
export const percentToNext = ({ nextLevel, pointsLevel }: Pick<VipInfo, 'nextLevel' | 'pointsLevel'>) =>
  nextLevel > 0 ? Math.min(Math.round((100 * pointsLevel) / nextLevel), 100) : 100
