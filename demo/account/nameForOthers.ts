import type { UserInfo } from '@/app/session'

/** A name with stars in its middle. */
export function maskedName(name: string) {
  const letters = [...name]
  const hidden = Math.floor(letters.length / 2)
  return [...letters.slice(0, 1), ...'*'.repeat(hidden), ...letters.slice(hidden + 1)].join('')
}

/** Whether somebody can be called so. Others read it beside what they share. */
export const isNickName = (name: unknown): name is string =>
  typeof name === 'string' && name !== '' && name.length <= 50

/** New users are called by their phone number until they choose a name. Others don't see that number. */
export const nameForOthers = ({ mobile, nickName }: Pick<UserInfo, 'mobile' | 'nickName'>) =>
  nickName === mobile ? maskedName(nickName) : nickName
