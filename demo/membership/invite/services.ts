/*
 * Answers the requests of the pages for inviting friends: what the invite page and its rules show,
 * whom a user has brought, and the link and code path to share. The page and its rules are
 * answered without a user, while the rest goes through `forUsers`, which hands each handler the
 * user. The friend list and the records both read `world.invitations.of`, but one shows a partly
 * hidden number and the other a picture, a nickname and a voucher note.
 */
import { Hono } from 'hono'
import type {
  getInviteLink,
  getInvitedFriends,
  getInvitePage,
  getInviteRecords,
  getInviteRules,
} from '@/membership/invite/services'
import { answer, forUsersOf } from '../../server/answer.ts'
import { fullAddress, markersOf } from '../../server/request.ts'
import { dayOf, timeIn } from '../../world/calendar.ts'
import type { World } from '../../world/world.ts'
import { forDetails } from './invitations.ts'
import { invitePage, inviteRules } from './page.ts'

/** Friends can't be invited everywhere yet. */
const isOpenIn = (countryCode: string) => countryCode !== 'MM'

/** The link through which friends of a user sign up. */
export const inviteLink = (userId: number | string) => `/customer/#/pages/index/index?inusr_inviteUserId=${userId}`

/** Inviting friends. */
export function services(world: World) {
  const forUsers = forUsersOf(world)
  const dayIn = (countryCode: string, at: number) => dayOf(timeIn(countryCode, at))

  // Where inviting isn't open, `/pageinfo` answers an empty object, so `activity` is absent rather
  // than null. The country comes from the request's markers, not from a user.
  const page = new Hono()
    .post('/pageinfo', (c) =>
      answer<typeof getInvitePage>(c, isOpenIn(markersOf(c).countryCode) ? { activity: invitePage } : {}),
    )
    .post('/ruleInfo', (c) => answer<typeof getInviteRules>(c, { activity: { rules: inviteRules } }))
    .post(
      '/listMyInviteUser',
      forUsers((c, { info }) => {
        // A friend's number is shown in part: the first four characters and the last two, so
        // 91234567 becomes `9123 **67`. The pattern needs at least six characters to match. Days
        // are those of the inviting user's country, not the friend's.
        const friends = world.invitations.of(info.userId)
        return answer<typeof getInvitedFriends>(c, {
          dataList: friends.map(({ at, friend }) => ({
            mobile: friend.info.mobile.replace(/^(.{4}).*(..)$/, '$1 **$2'),
            dateString: dayIn(info.countryCode, at),
          })),
          total: friends.length,
        })
      }),
    )

  // In the records, a picture path becomes a full address only if there is one, and a friend who
  // isn't a member yet has an empty `vouchersName`.
  return new Hono()
    .route('/zazoverevezur/wxapi/member/inviteNew', page)
    .post(
      '/vavavuredirer/wxapi/member/inviteNew/qrcode',
      forUsers((c, { info: { userId } }) =>
        answer<typeof getInviteLink>(c, {
          filePath: `inviteNewUser/codes/${userId}`,
          h5indexpage: fullAddress(c, inviteLink(userId)),
        }),
      ),
    )
    .get(
      '/divudodu/wxapi/order/member/invited/record',
      forUsers((c, { info }) =>
        answer<typeof getInviteRecords>(
          c,
          world.invitations.of(info.userId).map(({ at, friend: { info: friend, isMember } }) => ({
            userHeadImg: friend.avatarUrl && fullAddress(c, friend.avatarUrl),
            // New users are called by their number, which others don't see.
            nickName: friend.nickName === friend.mobile ? '' : friend.nickName,
            invitedDate: dayIn(info.countryCode, at),
            vouchersName: isMember ? forDetails : '',
          })),
        ),
      ),
    )
}
