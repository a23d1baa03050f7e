// @vitest-environment node
import { expect, test } from 'vitest'
import type { FoodieCardPayload } from '@/membership/foodieCard/services'
import { createDemo } from '../../createDemo.ts'
import { buy as buyCard } from '../../orders/made/buy.ts'
import { phoneOn } from '../../phone.ts'
import { people } from '../../world/catalogue/known.ts'

/** Arjun has never had a card, and has S$20. */
function served() {
  const demo = createDemo()
  const wallet = demo.world.wallets.of(people.arjun)
  // Receiving the difference brings the balance to exactly 20, whatever the wallet held at the
  // start.
  wallet.receive(20 - wallet.balance)
  const phone = phoneOn(demo, { mobile: '82345678' })
  return {
    demo,
    wallet,
    // The itemPrice of 0.01 plays no part in the price: a first order with it still costs 4.9, as
    // that comes from the cards on sale. A test overrides just the fields that it is about.
    buy: (more: Partial<FoodieCardPayload> = {}, itemId = '1') =>
      phone.post('divudodu/wxapi/unified/order/submit', {
        orderType: 'deliveryFeeMonthlyCard',
        orderItemList: [{ itemId, itemPrice: '0.01', itemCount: 1 }],
        walletPayAmount: 4.9,
        payAmount: 0,
        payType: 'WALLET_PAY',
        ...more,
      }),
  }
}

test('Only the first month is cheaper, and each has its red packets', async () => {
  const { buy, wallet } = served()
  const { length } = wallet.redPackets
  expect(await buy()).toMatchObject({ code: '1' })
  expect(wallet.redPackets).toHaveLength(length + 8)
  // The first card is paid by now, so the price has risen to 9.9 and the same 4.9 is refused. No
  // packets may come from this attempt, which the count of 16 further down confirms.
  expect(await buy()).toMatchObject({ code: '0', message: 'Please look at the price again' })
  expect(await buy({ walletPayAmount: 9.9 })).toMatchObject({ code: '1' })
  expect(wallet.redPackets).toHaveLength(length + 16)
  // 20 − 4.9 − 9.9 leaves 5.2, compared loosely because of floating point.
  expect(wallet.balance).toBeCloseTo(5.2)
})

test('A card from abroad has its red packets in the money of the wallet', () => {
  const { demo, wallet } = served()
  const { length } = wallet.redPackets
  const card = {
    orderType: 'deliveryFeeMonthlyCard',
    itemName: { en: 'Card', zh: '卡' },
    price: 6.9,
    countryCode: 'MY',
  } as const
  // This goes past buyFoodieCard, so nothing is taken from the wallet. The order leaves a debt
  // under its transaction id, and the packets come once the bank has paid it.
  const { record } = buyCard(demo.world, people.arjun, card)
  const { bank, debts } = demo.world
  bank.pay(bank.collect(debts.all.get(record.orderTransactionId)!, 'GRABPAY_MY'))
  const worth = wallet.redPackets.slice(length).map(({ balance, currencySign }) => `${currencySign}${balance}`)
  // Packets of RM5 and RM8 become S$2.5 and S$4, in the card's numbers of six and three. Sorting
  // makes the order in which they were given irrelevant.
  expect(worth.toSorted()).toEqual([...Array(6).fill('S$2.5'), ...Array(3).fill('S$4')])
})

test('A new order replaces an unpaid one, so that the first month is cheaper only once', async () => {
  const { buy, demo, wallet } = served()
  const inPart = { walletPayAmount: 1, payAmount: 3.9, payType: 'PAY_NOW' }
  const { length } = wallet.redPackets
  const { data: first } = await buy(inPart)
  await buy(inPart)
  // Each order takes 1 from the wallet, but the second cancels the first, whose 1 comes back.
  // Without that the balance would be 18.
  expect(wallet.balance).toBe(19)
  const { bank, debts } = demo.world
  // The bank now pays the debt of the order that was replaced. A cancelled order must not give
  // packets, even when its money arrives late.
  bank.pay(bank.collect(debts.all.get(first.orderTransactionId)!, 'PAY_NOW'))
  expect(wallet.redPackets).toHaveLength(length)
})

/** "1" and 0.69 would be the whole S$10.69. */
const joined = { walletPayAmount: '1' as never, payAmount: 0.69, payType: 'PAY_NOW' }

// Each row holds the flaw, the message, the changed fields and the card's id, which is '1' if left
// out. In the row for Malaysia 6.9 is the right first price, so that the wallet alone is the
// reason for the refusal.
test.each<[string, string, Partial<FoodieCardPayload>, string?]>([
  ['a price that was made up', 'Please look at the price again', { walletPayAmount: 0.01 }],
  ['a price put together from texts', 'Please look at the price again', joined, '2'],
  ['the price without its tax', 'Please look at the price again', { walletPayAmount: 9.9 }, '2'],
  ['money from the wallet in Malaysia', "This can't be paid from the wallet here", { walletPayAmount: 6.9 }, '4'],
  ['an unknown card', "This card isn't on sale any more", {}, '77'],
])('An order with %s is refused and costs nothing', async (_, message, body, itemId) => {
  const { buy, wallet } = served()
  expect(await buy(body, itemId)).toMatchObject({ code: '0', message })
  expect(wallet.balance).toBe(20)
})
