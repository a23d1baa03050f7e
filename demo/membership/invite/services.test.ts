// @vitest-environment node
import { expect, test } from 'vitest'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { people } from '../../world/catalogue/known.ts'

test('A second voucher comes when the friend completes the profile, but only once', async () => {
  const demo = createDemo()
  const { invitations, users, wallets } = demo.world
  const inviter = phoneOn(demo, { mobile: '82345678' })
  // Kept for the comparison at the end, which works only if this array doesn't grow along with the
  // wallet.
  const { redPackets } = wallets.of(people.arjun)
  const records = async () => (await inviter.get('divudodu/wxapi/order/member/invited/record')).data

  const friend = users.add({ mobile: '81112223', phoneNumber: '+6581112223' })
  invitations.join(friend, people.arjun)
  // The friend has an inviter by now, so this second call changes nothing.
  invitations.join(friend, people.linMei)
  expect(await records()).toMatchObject([{ nickName: null, vouchersName: null }])

  const { get } = phoneOn(demo, { mobile: '81112223' })
  // Finishing twice shows that the repetition brings no further voucher.
  await get('divudodu/wxapi/user/member/register/finish')
  await get('divudodu/wxapi/user/member/register/finish')
  expect(await records()).toMatchObject([{ vouchersName: 'A friend joined' }])
  // One voucher is for joining and one for the completed profile.
  expect(wallets.of(people.arjun).redPackets.length).toBe(redPackets.length + 2)
})
