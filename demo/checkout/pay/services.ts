/*
 * Joins the routes for the cashier, confirmations and NETS cards, and adds the saved cards and two
 * addresses that lead to the bank's pages. Both addresses work alike: a payment is collected
 * first, and the browser is then redirected to it.
 */
import { Hono } from 'hono'
import type { getSavedCards } from '@/checkout/pay/services'
import { answer, forUsersOf } from '../../server/answer.ts'
import type { World } from '../../world/world.ts'
import { addressOf } from './beginPayment.ts'
import { cashierServices } from './cashierServices.ts'
import { confirmationServices } from './confirmationServices.ts'
import { netsServices } from './netsServices.ts'

/** What staff try Alipay's page with: nobody owes it. */
const trial = { orderTransactionId: 'trial', orderSn: 'TRIAL', amount: 1, currencySign: 'S$' }

export function services(world: World) {
  const forUsers = forUsersOf(world)
  return (
    new Hono()
      .route('/', cashierServices(world))
      .route('/', confirmationServices(world))
      .route('/payment/nets/', netsServices(world))
      .get(
        '/divudodu/wxapi/stripePay/card/list',
        forUsers((c, { info }) => answer<typeof getSavedCards>(c, world.savedCards.get(info.userId) ?? [])),
      )
      // The operator's own page for cards. It takes no amount from its address.
      .get(
        '/divudodu/fomoPay/page/mp',
        forUsers((c, { info }) => {
          // The amount comes from the user's own open debt. An order that is paid, cancelled or
          // somebody else's is refused before a payment begins.
          const debt = world.debts.insistOpen(info.userId, c.req.query('orderTransactionId'))
          return c.redirect(addressOf(world.bank.collect(debt, 'CREDITCARD_PAY'), c, world))
        }),
      )
      .get('/payment/stripePay/page/alipay/mp', (c) =>
        c.redirect(addressOf(world.bank.collect(trial, 'ALIPAY'), c, world)),
      )
  )
}
