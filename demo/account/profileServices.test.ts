// @vitest-environment node
import { expect, test } from 'vitest'
import type { UserInfo } from '@/app/session'
import { createDemo } from '../createDemo.ts'
import { phoneOn } from '../phone.ts'
import { digestOf } from './users.ts'

const linMei = '91234567'

function served() {
  const demo = createDemo()
  const { get, post } = phoneOn(demo, { mobile: linMei })
  const { codes, users } = demo.world
  return {
    user: users.byMobile(linMei)!,
    save: (userInfo: Partial<UserInfo>) => get('divudodu/wxapi/common/user/wechatinfo/update', { userInfo }),
    resetPassword: (newPassword: string) => post('qorlogin/api/resetPassword', { newPassword, userId: 10_002 }),
    async prove(mobile: string, serviceType: string, mobileCountryCode = '+65') {
      const phone = { mobile, serviceType, mobileCountryCode }
      await get('qorcommon/api/sms/sentotpcode', phone)
      await get('qorcommon/api/sms/verifyotpcode', { ...phone, otpcode: codes.lastTo(mobile)! })
    },
  }
}

const accepted = { code: '1' }
const refused = { code: '0', message: expect.stringMatching(/./) }
const bound = { mobile: '81110009', phoneNumber: '+6581110009' }

test('A new number needs a code that went to that phone, and each code counts once', async () => {
  const { prove, save, user } = served()
  expect(await save(bound)).toMatchObject(refused)
  await prove(bound.mobile, 'resetPSW')
  await prove(bound.mobile, 'divudodu-memberinfo', '+60')
  await prove('81110008', 'divudodu-memberinfo')
  expect(await save(bound)).toMatchObject(refused)
  await prove(bound.mobile, 'divudodu-memberinfo')
  for (const mobile of ['', '0009']) expect(await save({ ...bound, mobile })).toMatchObject(refused)
  expect(await save(bound)).toMatchObject(accepted)
  expect(user.info).toMatchObject(bound)

  await save({ mobile: '81110008', phoneNumber: '+6581110008' })
  expect(await save(bound)).toMatchObject(refused)
})

test("Users can't change what isn't theirs to change", async () => {
  const { save, user } = served()
  expect(await save({ nickName: 'Mei', userId: 10_002, userType: 3 })).toMatchObject(accepted)
  expect(user.info).toMatchObject({ nickName: 'Mei', userId: 10_001, userType: 0 })
  for (const wrong of [{ nickName: '' }, { gender: 7 }, { forbidFood: 'x'.repeat(301) }, { phoneNumber: null }]) {
    expect(await save(wrong as object)).toMatchObject(refused)
  }
})

test('A signed-in user resets the password with one code', async () => {
  const { prove, resetPassword, user } = served()
  await prove(linMei, 'divudodu-memberinfo')
  expect(await resetPassword('rice-bowl')).toMatchObject(refused)
  await prove(linMei, 'resetPSW')
  expect(await resetPassword('short')).toMatchObject(refused)
  expect(await resetPassword('rice-bowl')).toMatchObject({ ...accepted, data: { success: true } })
  expect(user.password).toBe(digestOf('rice-bowl'))
  expect(await resetPassword('noodles88')).toMatchObject(refused)
})
