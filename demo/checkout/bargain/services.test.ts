// @vitest-environment node
import { expect, test, vi } from 'vitest'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { dishes, people, restaurants } from '../../world/catalogue/known.ts'
import { line, orderingOn } from '../orderingOn.ts'

/**
 * Mobile numbers that the test phones sign in with. The first belongs to the owner of the bargain,
 * the others to friends.
 */
const [LIN_MEI, ARJUN, THAO] = ['91234567', '82345678', '912345678']

const pork = line(103_001, 16.8, { restaurantId: restaurants.oldOven, dishCount: 2 })

/** Lin Mei is at the checkout of a restaurant where friends can cut the delivery fee. */
async function start() {
  const demo = createDemo()
  // The quote has to come first, because it supplies the cutTransactionId that every later look or
  // cut refers to.
  const linMei = orderingOn(demo, [pork])
  const { cutTransactionId, deliveryfee: fee } = await linMei.quote()
  const path = 'divudodu/wxapi/order/deliveryfee/cut'
  return {
    ...linMei,
    cutTransactionId,
    demo,
    fee,
    // Without a mobile number the phone isn't signed in. This returns only the data, while cutAs
    // keeps the whole answer, because a refusal shows in its code and message.
    lookAs: async (mobile?: string) => (await phoneOn(demo, { mobile }).get(`${path}/info`, { cutTransactionId })).data,
    cutAs: (mobile?: string) => phoneOn(demo, { mobile }).post(path, { cutTransactionId }),
  }
}

test('Each friend cuts the fee once, and the next quote is lower', async () => {
  const { cutAs, demo, fee, lookAs, quote } = await start()
  const heard = vi.fn<() => void>()
  demo.sockets.connect(people.linMei, heard)
  expect((await cutAs(ARJUN)).data).toMatchObject({ success: true, cutAmount: 0.5, cutList: [{ nickName: 'Arjun' }] })
  expect((await cutAs(ARJUN)).data).toEqual({ success: false, message: 'You have helped already. Thank you!' })
  expect((await cutAs(LIN_MEI)).data).toMatchObject({ success: false })
  expect(await cutAs()).toMatchObject({ code: '0', message: 'Please sign in' })
  // Four attempts, but only the first one cut anything. The refused ones end before the owner is
  // notified.
  expect(heard).toHaveBeenCalledTimes(1)

  // Quoting again finds the same open bargain, so the cut is still there.
  expect(await quote()).toMatchObject({ deliveryfee: fee - 0.5, cutList: [{ cutAmount: 0.5 }] })
  const amounts = { canCutAmount: fee, cutAmount: 0.5, leftAmount: fee - 0.5 }
  expect(await lookAs(ARJUN)).toMatchObject({ canCut: false, ...amounts })
  expect(await lookAs(THAO)).toMatchObject({ canCut: true, ...amounts })
  // Somebody who isn't signed in may look and is told that a cut is possible; making it is what
  // needs an account.
  expect(await lookAs()).toMatchObject({ canCut: true })
  expect(await lookAs(LIN_MEI)).toMatchObject({ canCut: false, isShareUser: true })
})

test('An order costs what its quote said, also when a friend has cut the fee since', async () => {
  const { cutAs, fee, lookAs, order, quote, submit } = await start()
  await cutAs(ARJUN)
  // Two orders quoted with the same single cut. The next friend's cut lowers the bargain further,
  // but both bodies keep the fee that they were quoted.
  const [body, other] = [await order(), await order()]
  await cutAs(THAO)
  expect(body.deliveryFee).toBe(fee - 0.5)
  // The first attempt returns the amounts that differ from the server's. The delivery fee isn't
  // among them, so the quoted one was accepted.
  const { data: toPay } = await submit(body)
  // Puts the server's values over those in the body: an entry with the name payAmount replaces the
  // body's payAmount.
  const paid = { ...body, ...Object.fromEntries(toPay.map(({ name, is }: { name: string; is: number }) => [name, is])) }
  expect(toPay).toMatchObject([{ name: 'payServiceFee' }, { name: 'payAmount' }])
  // The lower fee is accepted only together with the bargain that explains it.
  expect(await submit({ ...paid, cutTransactionId: undefined })).toMatchObject({ code: '0' })
  expect(await submit(paid)).toMatchObject({ code: '1' })
  // The cut counts once, even if a second order was quoted with it.
  expect((await submit(other)).data[0]).toEqual({ name: 'deliveryFee', is: fee, sent: fee - 0.5 })

  expect(await lookAs()).toMatchObject({ canCut: false })
  // The ordered bargain is closed, so this quote opens a new one at the full fee and without cuts.
  expect(await quote()).toMatchObject({ deliveryfee: fee, cutList: null })
})

test("A friend's phone number stays hidden where it stands for the name", async () => {
  const {
    cutAs,
    demo: {
      world: { users },
    },
  } = await start()
  // This user has no name, so the number stands in for it, with only the first digit and the last
  // three left readable.
  users.add({ mobile: '87771234' })
  expect((await cutAs('87771234')).data).toMatchObject({ cutList: [{ nickName: '8****234' }] })
})

test('Friends can cut all of the fee, and no more', async () => {
  const {
    cutTransactionId,
    demo: {
      world: { bargains },
    },
    fee,
    quote,
  } = await start()
  const bargain = bargains.find(cutTransactionId)
  expect(() => {
    // Only the refusal ends this loop. Each round takes 0.5 or whatever is left, so a fee of 1.2
    // would go in cuts of 0.5, 0.5 and 0.2.
    for (;;) bargains.cut(bargain)
  }).toThrow('All of it is off already')
  // The bargain outlives a fee of 0, because its own fee stays the uncut one.
  expect(await quote()).toMatchObject({ deliveryfee: 0, canCutAmount: fee })
})

test.each([
  ['at other restaurants', [line(dishes.plain, 8.8, { dishCount: 4 })], {}],
  ['where the order is picked up', [pork], { isPickedUp: true }],
])('There is no bargain %s', async (_, lines, options) => {
  expect(await orderingOn(createDemo(), lines, options).quote()).not.toHaveProperty('cutTransactionId')
})
