import { Hono } from 'hono'
import type { updateChatProfile } from '@/account/services'
import type { UserInfo } from '@/app/session'
import type { updateAppModel } from '@/app/session/device'
import type { getUserInfo, getUserPoints } from '@/app/session/services'
import { answer, forUsersOf } from '../server/answer.ts'
import { queryOf } from '../server/request.ts'
import type { World } from '../world/world.ts'
import { levelOf } from './levels.ts'
import { isNickName } from './nameForOthers.ts'

/** The user's record and points. */
export function userServices(world: World) {
  const forUsers = forUsersOf(world)
  return new Hono()
    .get(
      '/user/info/get',
      forUsers((c, { info: { countryCode, ...info } }) => answer<typeof getUserInfo>(c, info)),
    )
    .get(
      '/common/user/points',
      forUsers((c, user) => answer<typeof getUserPoints>(c, levelOf(user, world))),
    )
    .get(
      '/order/app/model/update',
      forUsers((c, user) => {
        user.appModel = queryOf<typeof updateAppModel>(c).appModel ?? ''
        return answer<typeof updateAppModel>(c, null)
      }),
    )
    .get(
      '/uniapp/common/user/wechatinfo/update',
      forUsers((c, { info }) => {
        // The chat app's profile only fills in what is missing.
        const { userInfo = '{}' } = queryOf<typeof updateChatProfile>(c)
        const { nickName, avatarUrl, gender } = JSON.parse(userInfo) as Partial<UserInfo>
        if (isNickName(nickName) && info.nickName === info.mobile) info.nickName = nickName
        // Others see it, too: one broken address would break their lists of people.
        if (/^https?:/.test(avatarUrl ?? '') && URL.canParse(avatarUrl!)) info.avatarUrl ||= avatarUrl!
        info.gender ||= gender ?? 0
        return answer<typeof updateChatProfile>(c, null)
      }),
    )
}
