import type { UserInfo } from '@/app/session'

/** A name with stars in its middle. */
export function endsOf(name: string) {
  const letters = [...name]
  const hidden = Math.floor(letters.length / 2)
  return [...letters.slice(0, 1), ...'*'.repeat(hidden), ...letters.slice(hidden + 1)].join('')
}

/** Who signs up is called by his number until he gives a name. It isn't for others. */
export const nameForOthers = ({ mobile, nickName }: Pick<UserInfo, 'mobile' | 'nickName'>) =>
  nickName === mobile ? endsOf(nickName) : nickName
