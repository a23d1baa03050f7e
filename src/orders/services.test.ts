/*
 * Checks that the app reads the demo server's orders alike whether replies hold numbers or texts.
 * A meal is ordered first, so that the signed-in user has an order to read. Then `askForAll` runs
 * twice: it fetches both lists, classifies their entries, and asks for the details that suit each
 * kind. The first result is the yardstick for the second, which is taken after `demo.fetch` has
 * been replaced.
 */
import { expect, it } from 'vitest'
import { orderMeal } from '#demo/orders/made/orderMeal'
import { people, restaurants } from '#demo/world/catalogue/known'
import { asTexts } from '../../tests/asTexts'
import { startApp } from '../../tests/startApp'

it('orders are the same, whether the services write numbers or texts', async () => {
  const { demo, signIn } = await startApp()
  orderMeal(demo.world, people.arjun, [
    [restaurants.cloudHill, 'Water-boiled fish', 1, { as: ['Medium', 'Tofu skin'] }],
  ])
  await signIn('82345678')
  const { classify, getCurrentOrders, getMembershipOrder, getOrder, getPastOrders, getPurchase } =
    await import('@/app/orders')
  const { localeAndPlatform } = await import('@/app/services/localeAndPlatform')
  const { useSession } = await import('@/app/session')
  const { getOrderToRate } = await import('./rating/services')
  const { getGroupOrder } = await import('./services')

  /** Everything that the services say about the user's orders. */
  async function askForAll() {
    const user = { userId: useSession().userId, locale: 'en' }
    const lists = [await getCurrentOrders(user), await getPastOrders({ ...user, pageNum: 0 })]
    const orders = lists.flatMap(({ data }) => data as Parameters<typeof classify>[0][])
    const details = orders.map(async (entry) => {
      const { kind, order } = classify(entry)!
      const query = { orderTransactionId: order.orderTransactionId!, ...localeAndPlatform() }
      if (kind === 'purchase') return getPurchase(query)
      if (kind === 'membership') return getMembershipOrder(query)
      // One query goes to three services, since each of them reads a meal in its own way. For a
      // remaining kind the entry is just `false`.
      return kind === 'meal' && Promise.all([getOrder, getGroupOrder, getOrderToRate].map((ask) => ask(query)))
    })
    // Pages only ask whether there is a time to prepare.
    return JSON.parse(
      JSON.stringify([lists, await Promise.all(details)], (name, value) =>
        name === 'restaurantPrepareTime' ? undefined : value,
      ),
    )
  }

  const usual = await askForAll()
  const { fetch } = demo
  // Calls the `fetch` that was taken out of the demo before; calling `demo.fetch` here would
  // recurse without end.
  demo.fetch = async (...request) => Response.json(asTexts(await (await fetch(...request)).json()))
  expect(await askForAll()).toEqual(usual)
})
