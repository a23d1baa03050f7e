/*
 * Answers the app's requests about the wallet: balance, red packets, transactions and the sending
 * on of refunds. What a user sees depends on where the phone is, as the wallet is looked up by
 * country and is absent elsewhere, which reads as empty. A refund works on the user's own wallet
 * wherever they are. Claims, top-ups and withdrawals have services of their own, joined at the end
 * under their paths.
 */
import { type Context, Hono } from 'hono'
import type { getBalance, getRedPackets, getTopUpEntrance, getTransactions } from '@/app/wallet/services'
import type { refundTransaction } from '@/wallet/services'
import type { User } from '../account/users.ts'
import { answer, forUsersOf } from '../server/answer.ts'
import { pageOf } from '../server/pageOf.ts'
import { insist } from '../server/refusal.ts'
import { languageOf, markersOf, queryOf } from '../server/request.ts'
import type { World } from '../world/world.ts'
import { claimServices } from './claimServices.ts'
import { notEnough } from './ledger.ts'
import { topUpServices } from './topUpServices.ts'
import { withdrawalServices } from './withdrawalServices.ts'

const notReturnable = { en: "This can't be refunded", zh: '该笔交易不可退款' }

export function services(world: World) {
  const forUsers = forUsersOf(world)
  // The country comes from the request, not from the user's account. Without a wallet there the
  // result is undefined, so callers need a fallback.
  const walletHere = (c: Context, { info }: User) => world.wallets.in(markersOf(c).countryCode, info.userId)
  return new Hono()
    .get(
      '/qorwallet/wxapi/wallet/user/summary/couponcard',
      forUsers((c, user) =>
        answer<typeof getBalance>(c, {
          // An empty wallet has no amount.
          walletBalanceAmount: walletHere(c, user)?.balance || undefined,
        }),
      ),
    )
    .get(
      '/zazoverevezur/wxapi/onlinevoucher/list',
      forUsers((c, user) => answer<typeof getRedPackets>(c, walletHere(c, user)?.redPackets ?? [])),
    )
    .get(
      '/qorwallet/wxapi/wallet/user/topup/switch',
      forUsers((c, user) =>
        answer<typeof getTopUpEntrance>(
          c,
          walletHere(c, user)
            ? {
                success: 'true',
                orderImg: `wallet/top-up/${languageOf(c)}`,
                walletImg: `wallet/top-up/${languageOf(c)}`,
                path: '/pages/my-wallet/recharge',
                status: '1',
              }
            : { success: 'false' },
        ),
      ),
    )
    .get(
      '/qorwallet/wxapi/wallet/transaction/detail',
      forUsers((c, user) => {
        // Values in a query are text, hence the Number() below. The app counts pages from 1 and
        // pageOf from 0, so page 1 becomes 0.
        const { pageNo = 1, pageSize = 20 } = queryOf<typeof getTransactions>(c)
        const transactions = walletHere(c, user)?.transactions ?? []
        return answer<typeof getTransactions>(c, pageOf(transactions, Number(pageNo) - 1, Number(pageSize)))
      }),
    )
    .get(
      '/divudodu/wxapi/order/applicationRefund',
      forUsers((c, { info }) => {
        const { orderTransactionId } = queryOf<typeof refundTransaction>(c)
        const wallet = world.wallets.of(info.userId)
        // The mark and the order number must both fit, as the payment itself and older refunds
        // carry such numbers too.
        const refund = wallet.transactions.find(
          ({ canRequestRefund, outTradeNo }) => canRequestRefund && outTradeNo === orderTransactionId,
        )
        insist(refund, notReturnable)
        // Checked before anything changes, so a user with too little can ask again after topping
        // up.
        insist(wallet.balance >= refund.issueAmount, notEnough)
        // Clearing the mark before paying makes a repeated request fail at the search above.
        refund.canRequestRefund = false
        wallet.pay(refund.issueAmount, 'cash_out', { outTradeNo: orderTransactionId })
        return answer<typeof refundTransaction>(c, null, { code: 2000, success: true })
      }),
    )
    .route('/zazoverevezur/wxapi/promotion/redpackage/', claimServices(world))
    .route('/', topUpServices(world))
    .route('/wxapi/davidu/', withdrawalServices(world))
}
