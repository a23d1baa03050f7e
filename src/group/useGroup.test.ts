import { expect, it, vi } from 'vitest'
import { startApp } from '../../tests/startApp'
import type { GroupOrderInfo } from './services'

const linMei = { userId: 10_001, nickName: 'Lin Mei' }
const arjun = { userId: 10_002, nickName: 'Arjun' }

it('a member sees who leads the group and who has chosen, and reads when the leader cancels it', async () => {
  const app = await startApp()
  const { fetch } = app.demo
  let group: Partial<GroupOrderInfo> = {
    status: 'A',
    orderTransactionId: 5,
    inviteUserId: 10_002,
    orderUserList: [{ ...arjun, status: 'finished' }, linMei],
  }
  app.demo.fetch = async (input, init) =>
    String(input).includes('/order/group/') ? Response.json({ code: '1', data: group }) : fetch(input, init)
  await app.signIn('91234567')
  const { useGroup } = await import('./useGroup')
  const store = useGroup()
  expect(await store.join({ inviteUserId: 10_002, orderTransactionId: 5 })).toBeUndefined()
  expect(store).toMatchObject({ finished: 1, choosing: 1, isLeader: false, hasChosen: false, skey: 'g5' })
  expect(store.members[0]).toMatchObject(linMei)
  group = { ...group, status: 'I' }
  void store.refresh()
  await app.press('Confirm')
  await vi.waitFor(() => expect(store.info).toBeUndefined())
})
