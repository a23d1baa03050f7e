import { Hono } from 'hono'
import type { UserInfo } from '@/app/session'
import { ok } from '../server/reply.ts'
import { forUsersOf, languageOf } from '../server/request.ts'
import { levelOf } from './levels.ts'
import type { World } from '../world/world.ts'

/** What the order service knows of a user. */
export function users(world: World) {
  const forUsers = forUsersOf(world)
  return new Hono()
    .get('/user/info/get', forUsers((c, { info }) => c.json(ok(info))))
    .get('/common/user/points', forUsers((c, user) =>
      c.json(ok(levelOf(user, languageOf(c.req), world.clock.now())))))
    .get('/order/app/model/update', forUsers((c, user) => {
      user.appModel = c.req.query('appModel') ?? ''
      return c.json(ok(null))
    }))
    .get('/uniapp/common/user/wechatinfo/update', forUsers((c, { info }) => {
      // The chat app's profile fills in what the user hasn't told yet.
      const { nickName, avatarUrl, gender } = JSON.parse(c.req.query('userInfo') || '{}') as Partial<UserInfo>
      if (nickName && info.nickName === info.mobile) info.nickName = nickName
      info.avatarUrl ||= avatarUrl ?? ''
      info.gender ||= gender ?? 0
      return c.json(ok(null))
    }))
}
