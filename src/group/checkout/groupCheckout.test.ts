import { expect, it, vi } from 'vitest'
import { line } from '#demo/checkout/orderingOn'
import { createDemo } from '#demo/createDemo'
import { phoneOn } from '#demo/phone'
import { atLunch, dishes, restaurants } from '#demo/world/catalogue/known'
import { payInCash } from '../../../tests/payInCash'
import { startApp } from '../../../tests/startApp'

const leader = '91234567'
const member = '82345678'

/** Lin Mei leads a group at Cloud Hill that Arjun has joined. `user` holds the phone. */
async function startGroup(user = leader) {
  const demo = createDemo({ now: atLunch })
  const phones = [leader, member].map((mobile) => phoneOn(demo, { mobile }))
  const started = await phones[0]!.get('divudodu/wxapi/order/group/generate/info', { restaurantId: restaurants.cloudHill })
  const { orderTransactionId } = started.data
  await phones[1]!.get('divudodu/wxapi/order/group/join/user', { orderTransactionId })
  /** Orders so many greens for somebody. */
  async function choose(mobile: string, dishCount: number) {
    const totalAmount = 8.8 * dishCount
    const greens = line(dishes.plain, 8.8, { dishCount, payAmount: totalAmount, totalAmount: totalAmount.toFixed(2), dishItems: [], dishSpecs: [] })
    const { code, message } = await phones[mobile === leader ? 0 : 1]!.post('divudodu/wxapi/order/group/shopcart/add', {
      orderTransactionId, orderDishList: [greens], totalAmount, orderRemark: '', driverRemark: '',
    })
    expect([code, message]).toEqual(['1', expect.anything()])
  }
  const app = await startApp({ demo })
  await app.signIn(user)
  await payInCash()
  return { ...app, choose, orderTransactionId }
}

it('the leader orders', async () => {
  const { choose, open, press, screen, demo } = await startGroup()
  await choose(leader, 1)
  await choose(member, 3)
  const { groupCheckoutPage } = await import('../routes')
  void open(groupCheckoutPage)
  await press('S$1')
  await press('Submit')
  await press('Confirm')
  await screen.findByText('Order Summary')
  console.log(document.body.innerText, JSON.stringify(demo.calls.at(-3), null, 1))
})
