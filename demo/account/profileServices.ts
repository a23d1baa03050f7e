import { Hono } from 'hono'
import type { UserInfo } from '@/app/session'
import type { finishRegistration, updateProfile } from '@/me/profile/services'
import { countries } from '../../src/app/place/countries.ts'
import { answer, forUsersOf } from '../server/answer.ts'
import { insist } from '../server/refusal.ts'
import { queryOf } from '../server/request.ts'
import { update } from '../world/update.ts'
import type { World } from '../world/world.ts'
import { wrongCode } from './codeServices.ts'
import { numberTaken } from './loginServices.ts'
import { isNickName } from './nameForOthers.ts'

const texts = {
  unreadable: { en: "This can't be saved", zh: '资料格式有误，无法保存' },
  incomplete: { en: 'Please add your nickname and your mobile number', zh: '请先填写昵称并绑定手机号' },
}

const isText = (text: unknown, longest: number) => typeof text === 'string' && text.length <= longest

/** Users change their own profiles. */
export function profileServices(world: World) {
  const forUsers = forUsersOf(world)
  return new Hono()
    .get(
      '/common/user/wechatinfo/update',
      forUsers((c, { info }) => {
        // The app sends the whole record, but users may change only a part of it.
        const { userInfo = '{}' } = queryOf<typeof updateProfile>(c)
        const sent = { ...info, ...(JSON.parse(userInfo) as Partial<UserInfo>) }
        const { nickName, gender, favoriteFood, forbidFood, mobile, phoneNumber } = sent
        insist(isNickName(nickName) && [0, 1, 2].includes(gender), texts.unreadable)
        insist(isText(favoriteFood, 300) && isText(forbidFood, 300), texts.unreadable)
        insist(isText(mobile, 15) && isText(phoneNumber, 20), texts.unreadable)
        if (mobile !== info.mobile || phoneNumber !== info.phoneNumber) {
          const holder = world.users.byMobile(mobile)
          insist(!holder || holder.info === info, numberTaken)
          insist(
            countries.some(({ dialCode }) => dialCode + mobile === phoneNumber),
            texts.unreadable,
          )
          insist(world.codes.takeVerified(phoneNumber, 'divudodu-memberinfo'), wrongCode)
        }
        update(info, { nickName, gender, favoriteFood, forbidFood, mobile, phoneNumber })
        return answer<typeof updateProfile>(c, null)
      }),
    )
    .get(
      '/user/member/register/finish',
      forUsers((c, user) => {
        insist(user.info.nickName && user.info.mobile, texts.incomplete)
        if (!user.isMember) world.invitations.complete(user)
        user.isMember = true
        return answer<typeof finishRegistration>(c, null)
      }),
    )
}
