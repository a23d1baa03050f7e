/*
 * Checks wallets, top-ups, withdrawals and shared red packets mostly through the same requests the
 * app sends, and compares the answers with the state of the world behind them. Each test builds
 * its own demo, so money moved in one can't disturb another. Time stands where the demo puts it
 * until a test sets the clock, and payments are completed by posting to the demo's bank.
 */
import { expect, test } from 'vitest'
import type { OrderRecord } from '@/app/orders'
import { goesOut } from '@/wallet/transactions/transaction'
import { createDemo } from '../createDemo.ts'
import { phoneOn, type PhoneOptions } from '../phone.ts'
import { people } from '../world/catalogue/known.ts'

const linMei = { mobile: '91234567' }
const walletPath = 'qorwallet/wxapi/wallet'

/**
 * Builds a new world and the shortcuts around it. The wallet is the live object, so it shows
 * changes made by requests, whereas what of() returns is a snapshot from the time of asking.
 */
const served = () => {
  const demo = createDemo()
  // Reads balance and red packets over the network, as a phone with these options would see them.
  const of = async (options: PhoneOptions) => {
    const phone = phoneOn(demo, options)
    const {
      data: { walletBalanceAmount },
    } = await phone.get('qorwallet/wxapi/wallet/user/summary/couponcard')
    const { data: packets } = await phone.get('zazoverevezur/wxapi/onlinevoucher/list')
    return { balance: walletBalanceAmount, packets }
  }
  // What a test sends is spread last, so it can replace the currency sign too.
  const topUp = (sent: object) =>
    phoneOn(demo, linMei).post(`${walletPath}/user/topup`, { currencySign: 'S$', ...sent })
  return { demo, of, topUp, wallet: demo.world.wallets.of(people.linMei) }
}

test('Paying lowers the balance, and a wallet never pays more than it has', async () => {
  const { of, wallet } = served()
  const { balance, packets } = await of(linMei)

  wallet.pay(2.1)
  wallet.use(packets[0].userVoucherId)
  // The wallet was changed directly, so this also proves that the services read it afresh. The
  // used packet is gone from the list and the rest keep their order.
  expect(await of(linMei)).toEqual({ balance: balance - 2.1, packets: packets.slice(1) })
  // The former balance is now 2.1 more than there is.
  expect(() => wallet.pay(balance)).toThrow(RangeError)
})

test('A red packet for the evening can be used only then, until its last day', async () => {
  const { demo, of } = served()
  // Finds the one packet with hours, whatever its place in the list.
  const evening = async () => {
    const { packets } = await of(linMei)
    return packets.find(({ periodTime }: { periodTime?: string }) => periodTime)
  }
  // The packet itself is valid, but the demo starts outside its hours.
  expect(await evening()).toMatchObject({ status: 'A', periodStatus: 'I' })
  // One minute before the hours end, on the packet's last day.
  demo.world.clock.set('2025-03-19T20:59+08:00')
  expect(await evening()).toMatchObject({ status: 'A', periodStatus: 'A' })
  // The next day at 18:00 is within the hours again, so the date alone makes it expire.
  demo.world.clock.set('2025-03-20T18:00+08:00')
  expect(await evening()).toMatchObject({ status: 'E' })
})

test("The money of one country can't be used in another", async () => {
  const { of } = served()
  // An empty list of packets arrives as null, and an empty balance is left out.
  expect(await of({ ...linMei, at: '37 Jalan Alor' })).toEqual({ balance: undefined, packets: null })
})

test('The balance is the sum of the transactions on all pages, as the app reads them', async () => {
  const { demo, wallet } = served()
  const phone = phoneOn(demo, linMei)
  // Page numbers start at 1. The fourth page lies beyond the end and has no data.
  const pages = await Promise.all(
    [1, 2, 3, 4].map(
      async (pageNo) => (await phone.get(`${walletPath}/transaction/detail`, { pageNo, pageSize: 20 })).data,
    ),
  )
  // Two full pages and a third with some rest, so there are more than 40 transactions.
  expect(pages.map((page) => page?.length)).toEqual([20, 20, expect.any(Number), undefined])
  const all = pages.flatMap((page) => page ?? [])
  // No transaction may appear on two pages.
  expect(new Set(all.map(({ transactionId }) => transactionId)).size).toBe(all.length)
  // Amounts are sent without a sign; the app's own goesOut decides which ones to subtract.
  const sum = all.reduce(
    (sum, transaction) => sum + (goesOut(transaction) ? -transaction.issueAmount : transaction.issueAmount),
    0,
  )
  // Adding many decimals leaves tiny errors, so the sums are compared as close, not equal.
  expect(sum).toBeCloseTo(wallet.balance)
  // Newest first. The dates are text that sorts by time, and the inner map makes a copy, so
  // sorting leaves the received order alone.
  expect(all.map(({ issueDate }) => issueDate)).toEqual(
    all
      .map(({ issueDate }) => issueDate)
      .sort()
      .reverse(),
  )
})

test('A refund is sent on once', async () => {
  const { demo, wallet } = served()
  const phone = phoneOn(demo, linMei)
  // The made-up past holds a refund from two weeks ago that can still be requested.
  const { outTradeNo, issueAmount } = wallet.transactions.find(({ canRequestRefund }) => canRequestRefund)!
  // The number is copied before any request, so it stays the old balance.
  const { balance } = wallet
  const refund = () => phone.get('divudodu/wxapi/order/applicationRefund', { orderTransactionId: outTradeNo })
  expect(await refund()).toMatchObject({ code: 2000, success: true })
  // The first request cleared the mark on the transaction, so the second finds nothing to refund.
  expect(await refund()).toMatchObject({ code: '0', message: "This can't be refunded" })
  // The amount has left the wallet once, although two requests were made.
  expect(wallet.balance).toBeCloseTo(balance - issueAmount)
})

// The last two columns are the amount paid and what the wallet gains: 50 earns 2, 120 reaches the
// tier of 100 and earns 6, and 19.99 stays just under the lowest tier.
test.each([
  ['PAY_NOW', 'qrCodeInBase64', 50, 52],
  ['CREDITCARD_PAY', 'creditCardPaid', 120, 126],
  ['PAY_NOW', 'qrCodeInBase64', 19.99, 19.99],
])(
  'A top-up by %s answers its %s; once it is paid, the money is there with a reward',
  async (payType, answered, issueAmount, added) => {
    const { demo, topUp, wallet } = served()
    const { balance } = wallet
    const { data } = await topUp({ payType, issueAmount })
    expect(data).toHaveProperty(answered)
    // Asking for a top-up moves no money yet.
    expect(wallet.balance).toBe(balance)
    demo.world.clock.moveOn(60)
    // Paying at the bank is what sets off the credit. The token comes from the first payment, the
    // only one this test makes.
    await demo.fetch(`/bank/${demo.world.bank.payments[0]!.token}`, { method: 'POST' })
    expect(wallet.balance).toBeCloseTo(balance + added)
    // The id in the answer is the one under which the wallet later lists the top-up.
    expect(wallet.transactions.map((transaction) => transaction.transactionId)).toContain(data.transactionId)
  },
)

// Each case breaks a single rule: a negative amount, one dollar under the minimum for cards, a way
// to pay that isn't offered, and a foreign currency.
test.each([
  [{ payType: 'PAY_NOW', issueAmount: -5 }, "This isn't an amount"],
  [{ payType: 'CREDITCARD_PAY', issueAmount: 49 }, 'This is too little for a card'],
  [{ payType: 'CASH_PAY', issueAmount: 50 }, "This way to pay isn't offered"],
  [{ payType: 'PAY_NOW', issueAmount: 50, currencySign: 'RM' }, 'Your wallet has another currency'],
])('A top-up with %o is refused', async (sent, message) => {
  expect(await served().topUp(sent)).toMatchObject({ code: '0', message })
})

test('Users can only withdraw their own money, and no more than they have', async () => {
  const { demo } = served()
  const phone = phoneOn(demo, linMei)
  const [{ yinhang: bankname, cardnumber }] = (await phone.get('wxapi/davidu/kalist')).data
  // The request names the same owner whoever sends it, so the phone alone tells who is asking.
  const withdraw = (jine: string, by = phone) =>
    by.post('wxapi/davidu/tixian', { user_id: people.linMei, jine, bankname, cardnumber })
  // First a phone without a user, then another user's phone.
  expect(await withdraw('5', phoneOn(demo))).toMatchObject({ code: 1 })
  expect(await withdraw('5', phoneOn(demo, { mobile: '82345678' }))).toMatchObject({ code: 1 })
  // One cent more than the 36.80 there is; taking 30 afterwards leaves 6.80.
  expect(await withdraw('36.81')).toMatchObject({ code: 1 })
  expect(await withdraw('30')).toMatchObject({ code: 0 })
  expect(await phone.get('wxapi/davidu/qianbao')).toMatchObject({ code: 0, data: { yue: 6.8 } })
})

test('A request that comes several times moves money once, and a refused one can come again', async () => {
  const { topUp, wallet } = served()
  // A saved card is charged at once, so the money arrives without a visit to the bank.
  const byCard = (requestId: string, issueAmount: number) =>
    topUp({ issueAmount, payType: 'CREDITCARD_PAY', userToStripeId: 'card-lin-mei-1', requestId })
  // Ten is under the minimum for cards. The refusal must not use up the id "a", which comes again
  // below.
  expect(await byCard('a', 10)).toMatchObject({ code: '0' })
  // The three are sent together, so the later ones arrive before the first is answered, and all
  // must get its answer.
  const [first, ...others] = await Promise.all([1, 2, 3].map(() => byCard('a', 50)))
  expect(others).toEqual([first, first])
  // 42.6 at the start, with 50 and its reward of 2 added once.
  expect(wallet.balance).toBe(94.6)
  // A new id is a new request, even with the same amount: another 52.
  await byCard('b', 50)
  expect(wallet.balance).toBe(146.6)
})

const obtain = 'zazoverevezur/wxapi/promotion/redpackage/obtain'

test('Five friends can open the red packet of an order once, and then the owner gets as much as the luckiest', async () => {
  const { demo, of, wallet } = served()
  const { world } = demo
  // Two fields are all these claims need from an order, hence the cast.
  const place = (orderTransactionId: string) =>
    world.orders.place({
      userId: people.linMei,
      record: { orderTransactionId, orderStatus: 2 } as OrderRecord,
    })
  place('601')
  const arjun = phoneOn(demo, { mobile: '82345678' })
  const question = {
    userAction: 'share_order',
    shareUserId: people.linMei,
    shareOrderTransactionId: '601',
    countryCode: 'SG',
  }
  // The number of packets before any friend has opened one.
  const countBefore = (await of(linMei)).packets.length

  const { data: first } = await arjun.get(obtain, question)
  expect(first).toMatchObject({ haveRedPackage: 1, obtainedList: [{ nickName: 'A**un' }] })
  const [{ amount }] = first.redPackages
  // The friend's new packet is the last in the list and worth the amount announced.
  expect((await of({ mobile: '82345678' })).packets.at(-1)).toMatchObject({ balance: amount })
  // Asking again gives nothing more, and the friend is still listed once.
  expect((await arjun.get(obtain, question)).data).toMatchObject({ haveRedPackage: 0, obtainedList: [{}] })

  // One friend has already opened it, so these four make five. The check comes before each opening
  // and shows that the owner gets nothing until the fifth.
  for (let i = 0; i < 4; i++) {
    expect((await of(linMei)).packets).toHaveLength(countBefore)
    world.claims.letFriendOpen('601')
  }
  const largest = Math.max(...world.claims.of(people.linMei, '601').map(({ issueAmount }) => issueAmount))
  expect(wallet.redPackets).toHaveLength(countBefore + 1)
  // Searching from the end for a usable packet skips expired ones that may stand behind it.
  expect(wallet.redPackets.findLast(({ status }) => status === 'A')).toMatchObject({ balance: largest })
  expect(() => world.claims.letFriendOpen('601')).toThrow('All five are gone')
})

test('A user gets a red packet for one invitation only, and only in Singapore', async () => {
  const { demo } = served()
  const invited = async (mobile: string, shareUserId: number) => {
    const { data } = await phoneOn(demo, { mobile }).get(obtain, { userAction: 'share_smallprogram', shareUserId })
    return data.haveRedPackage
  }
  // The first invitation counts. After it come a second one from someone else, a user from another
  // country, and a user who follows their own invitation.
  expect(await invited('82345678', people.linMei)).toBe(1)
  expect(await invited('82345678', people.thao)).toBe(0)
  expect(await invited('912345678', people.linMei)).toBe(0)
  expect(await invited('91234567', people.linMei)).toBe(0)
})

test("Nobody finds another's red packet by counting on from an order", () => {
  const { orders } = served().demo.world
  // Two orders named in a row; their numbers must leave a gap.
  const [own, next] = [1, 2].map(() => Number(orders.nextNames('SG').orderTransactionId))
  expect(next! - own!).toBeGreaterThan(1)
})

test("A broken name or picture of one friend doesn't keep others from a red packet", async () => {
  const { demo } = served()
  const { info } = demo.world.users.add({ mobile: '81112223', phoneNumber: '+6581112223' })
  // A number in place of a name, and an address that can't be parsed.
  const userInfo = { nickName: 7, avatarUrl: 'http://[' }
  await phoneOn(demo, info).get('divudodu/wxapi/uniapp/common/user/wechatinfo/update', { userInfo })
  // The user with the broken profile claims first, so the second friend's answer has to cope with
  // that entry.
  for (const { mobile } of [info, { mobile: '82345678' }])
    expect(await phoneOn(demo, { mobile }).get(obtain, { shareUserId: people.linMei })).toMatchObject({ code: '1' })
})
