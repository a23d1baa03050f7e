/*
 * Checks what the wallet store keeps and drops when answers come late, fail or have numbers
 * written as text. The tests run the real store against the demo services, whose `fetch` is
 * delayed or made to fail. For late answers, `startLoading` leaves a first load hanging, the test
 * changes something meanwhile, and `arrive` then lets the old answers through.
 */
import { expect, it, vi } from 'vitest'
import { withResolvers } from '@/kit/withResolvers'
import { asTexts } from '../../../tests/asTexts'
import { changeAnswer } from '../../../tests/changeAnswer'
import { startApp } from '../../../tests/startApp'

const LIN_MEI = '91234567'

/** Lin Mei's wallet is loading. The answers come when `arrive` is called. */
async function startLoading() {
  const { demo, signIn } = await startApp()
  await signIn(LIN_MEI)
  const { useWallet } = await import('@/app/wallet')
  const wallet = useWallet()

  const { promise: way, resolve: arrive } = withResolvers()
  const { fetch } = demo
  // The answer is fetched before the wait, so it holds the wallet as it was at the time of asking.
  // Waiting first would let it pick up later changes.
  const slow = vi.spyOn(demo, 'fetch').mockImplementation(async (...question) => {
    const answer = await fetch(...question)
    await way
    return answer
  })
  const loading = wallet.load()
  // A load asks for the balance and the red packets at once. Both have to be on their way before
  // the delay is lifted, or one of them would be answered without it.
  await vi.waitFor(() => expect(slow).toHaveBeenCalledTimes(2))
  slow.mockImplementation(fetch)
  return { arrive, loading, hers: demo.world.wallets.of(demo.world.users.byMobile(LIN_MEI)!.info.userId), wallet }
}

it('the newest answer counts, even if an older one comes later', async () => {
  const { arrive, loading, hers, wallet } = await startLoading()
  // Only the second load can know of these 10, so the balance tells which answer won.
  hers.receive(10)
  await wallet.load()
  arrive()
  await loading
  expect(wallet.balance).toBe(hers.balance)
})

it('a late answer is not shown to the next user', async () => {
  const { arrive, loading, wallet } = await startLoading()
  const { signOut } = await import('@/app/session')
  await signOut()
  arrive()
  await loading
  expect(wallet).toMatchObject({ balance: undefined, redPackets: undefined })
})

it('a red packet keeps its number in an order, also if the services write it as a text', async () => {
  const { demo, signIn } = await startApp()
  // `choosePacket` looks up `userVoucherId` with `includes`, where the text "5" wouldn't match the
  // number 5.
  changeAnswer(demo, 'onlinevoucher/list', asTexts)
  await signIn(LIN_MEI)
  const { useWallet } = await import('@/app/wallet')
  const wallet = useWallet()
  await wallet.load()
  expect(wallet.redPackets![0]).toMatchObject({ balance: expect.any(Number), userVoucherId: expect.any(Number) })
})

it("keeps what can't be loaded again, but shows nobody another country's money", async () => {
  const { demo, signIn } = await startApp()
  await signIn(LIN_MEI)
  const { useWallet } = await import('@/app/wallet')
  const wallet = useWallet()
  await wallet.load([], 'SG')
  const { balance, redPackets } = wallet
  expect(balance).toBeGreaterThan(0)
  // Only the red packets fail here, while the balance is still answered.
  demo.faults.set('onlinevoucher/list', { kind: 'drop' })
  await wallet.load([], 'SG')
  expect(wallet).toMatchObject({ balance, redPackets })
  demo.faults.set('summary/couponcard', { kind: 'drop' })
  // Another country empties the store before anything is asked, so the failed request leaves no
  // balance instead of the one from before.
  await wallet.load([], 'MY')
  expect(wallet.balance).toBeUndefined()
})
