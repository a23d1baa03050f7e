/*
 * Offers the ways to pay and the rewards for topping up, and takes the top-up itself. A request
 * passes all checks before a debt is opened, so a refused one leaves nothing behind. The wallet is
 * credited by the debt's onPaid and not by the request, as payment may come much later or not at
 * all.
 */
import { Hono } from 'hono'
import type { getTopUpHint, getTopUpPayTypes, getTopUpTiers, topUp } from '@/wallet/services'
import { digestOf } from '../account/users.ts'
import { beginPayment } from '../checkout/pay/beginPayment.ts'
import { insistOnPayType, payCodesForTopUp, payTypesOf } from '../checkout/pay/payTypes.ts'
import { answer, byNewService, forUsersOf } from '../server/answer.ts'
import { insist } from '../server/refusal.ts'
import type { Sent } from '../server/request.ts'
import { currencyIn, feeIn, toCents } from '../world/money.ts'
import type { World } from '../world/world.ts'
import { leastByCard, rewardFor, tiersIn } from './topUp.ts'

const texts = {
  currency: { en: 'Your wallet has another currency', zh: '您的钱包使用其他币种' },
  amount: { en: "This isn't an amount", zh: '请输入正确的金额' },
  tooLittle: { en: 'This is too little for a card', zh: '低于信用卡最低充值金额' },
}

/** Users top up their wallets in the money of their own country, wherever they are. */
export function topUpServices(world: World) {
  const forUsers = forUsersOf(world)
  return new Hono()
    .get(
      '/divudodu/wxapi/order/systemconfig/topuptype/list',
      forUsers((c, { info: { countryCode } }) =>
        answer<typeof getTopUpPayTypes>(c, { topupPayTypeList: payTypesOf(payCodesForTopUp(countryCode)) }),
      ),
    )
    .get(
      '/qorwallet/wxapi/getRestaurantTopUpConfig',
      forUsers((c, { info: { countryCode } }) => answer<typeof getTopUpTiers>(c, tiersIn(countryCode), byNewService)),
    )
    .get(
      '/qorwallet/wxapi/getTopUpLladderDescription',
      forUsers((c, { info: { countryCode } }) => {
        // The first tier is the lowest, so users in Singapore read "Bonus from S$20".
        const from =
          currencyIn(countryCode, world.countries) + tiersIn(countryCode)[0]!.topupAmount.toLocaleString('en')
        return answer<typeof getTopUpHint>(c, { en: `Bonus from ${from}`, zh: `满${from}有赠送` })
      }),
    )
    .post(
      '/qorwallet/wxapi/wallet/user/topup',
      forUsers(async (c, { info: { countryCode, userId } }) => {
        const { currencySign, issueAmount, payType, userToStripeId } = await c.req.json<Sent<typeof topUp>>()
        // The amount may come as text. This one converted value is used for the checks, the debt
        // and the credit, so they can't differ.
        const amount = toCents(Number(issueAmount))
        const ownCurrency = currencyIn(countryCode, world.countries)
        // A request without a currency sign is taken to mean the user's own currency.
        insist(!currencySign || currencySign === ownCurrency, texts.currency)
        // Zero and negative amounts are refused, and so is the upper limit itself.
        insist(amount > 0 && amount < feeIn(countryCode, 1_000_000), texts.amount)
        insistOnPayType(payCodesForTopUp(countryCode), payType)
        insist(payType !== 'CREDITCARD_PAY' || amount >= leastByCard(countryCode), texts.tooLittle)

        // The first debt gets T700001. Ids stay distinct as long as debts are never removed, and
        // nothing may be awaited between reading the size and opening the debt.
        const transactionId = `T${700_001 + world.debts.all.size}`
        const wallet = world.wallets.of(userId)
        const debt = world.debts.open({
          orderTransactionId: transactionId,
          orderSn: transactionId,
          orderType: 'topup',
          userId,
          countryCode,
          amount,
          currencySign: ownCurrency,
          // The deposit carries the id given in the answer, so the app can find it; the reward is
          // a transaction of its own. 120 adds 120 and then 6.
          onPaid() {
            wallet.receive(amount, 'topup', { transactionId })
            wallet.receive(rewardFor(amount, countryCode), 'reward')
          },
        })
        // New cards are typed in on the operator's own page, whose address the app knows.
        const { payUrl, ...payment } = await beginPayment(c, world, debt, { payType, userToStripeId })
        // Only some ways to pay have a prepayId. Without one, the spread below adds no fields. The
        // timestamp is in seconds, while the clock counts in milliseconds.
        const { prepayId } = payment
        return answer<typeof topUp>(c, {
          ...payment,
          payType,
          transactionId,
          ...(prepayId && {
            timeStamp: String(Math.floor(world.clock.now() / 1000)),
            package: `prepay_id=${prepayId}`,
            paySign: digestOf(prepayId),
          }),
        })
      }),
    )
}
