/*
 * Serves the bank's page for a payment and takes the payment itself. The token in the address
 * finds the payment, whose amount and count of payments decide what the page shows. The script in
 * the page posts to the same address to pay, then loads the page again with an `end` in its query,
 * which picks the message. The world's bank holds all state, so nothing is remembered here.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { type Context, Hono } from 'hono'
import { html, raw } from 'hono/html'
import { inLanguage, type Text } from '../../../server/language.ts'
import { languageOf, textFor } from '../../../server/request.ts'
import type { World } from '../../../world/world.ts'
import { nameOf } from '../payTypes.ts'
import type { BankPayment } from './bank.ts'

/**
 * Reads the file anew for every page. `raw` keeps the template from escaping it, so it must only
 * be given files from this folder, not text from a request.
 */
const read = (file: string) => raw(readFileSync(join(import.meta.dirname, file), 'utf8'))

const texts = {
  bank: { en: 'Tidewater Bank', zh: '潮汐银行' },
  title: { en: 'Secure payment', zh: '安全支付' },
  to: { en: 'To', zh: '收款方' },
  order: { en: 'Order', zh: '订单号' },
  by: { en: 'With', zh: '支付方式' },
  from: { en: 'From', zh: '付款账户' },
  account: { en: 'Test account ···· 4471', zh: '测试账户 ···· 4471' },
  pay: { en: 'Pay', zh: '支付' },
  again: { en: 'Pay once more', zh: '再次支付' },
  fail: { en: 'Let it fail', zh: '模拟失败' },
  cancel: { en: 'Cancel', zh: '取消' },
  noMoney: { en: 'For trying things out: no money moves.', zh: '仅供演示，不会真实扣款。' },
  unknown: { en: 'There is no such payment.', zh: '该支付不存在。' },
} satisfies Record<string, Text>

/** How a payment ended, by the text in the page's address. */
const ends: Partial<Record<string, Text>> = {
  paid: { en: 'Paid. You can go back now.', zh: '支付成功，您可以返回了。' },
  failed: { en: 'Declined. Nothing was charged.', zh: '支付被拒绝，未扣款。' },
  cancelled: { en: 'Cancelled. Nothing was charged.', zh: '已取消，未扣款。' },
}

/**
 * Whole amounts have no decimals, others at least two: 12 stays "12", 12.5 becomes "12.50".
 */
const written = ({ amount, currencySign }: BankPayment) =>
  currencySign + amount.toLocaleString('en', { minimumFractionDigits: Number.isInteger(amount) ? 0 : 2 })

function page(c: Context, content: unknown) {
  const say = (text: Text) => textFor(c, text)
  return c.html(
    html`<!doctype html>
      <html lang="${say({ en: 'en', zh: 'zh' })}">
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${say(texts.bank)}</title>
        <style>${read('bank.css')}</style>
        <header><b>${say(texts.bank)}</b> <span>${say(texts.title)}</span></header>
        <main>${content}</main>
        <footer>${say(texts.noMoney)}</footer>
      </html>`,
  )
}

/**
 * The message follows `end` from the address, while the buttons follow `timesPaid`. Before the
 * first payment there are three buttons; after it only the one to pay once more is left, so that
 * paying twice can be tried out.
 */
function paymentPage(c: Context, payment: BankPayment) {
  const say = (text: Text) => textFor(c, text)
  const end = c.req.query('end') ?? ''
  const { orderSn, orderTransactionId, payType, timesPaid } = payment
  return page(
    c,
    html` <h1>${written(payment)}</h1>
      ${ends[end] && html`<p role="status" class="${end}">${say(ends[end])}</p>`}
      <dl>
        <dt>${say(texts.to)}</dt>
        <dd>Vorlo</dd>
        <dt>${say(texts.order)}</dt>
        <dd>${orderSn}</dd>
        <dt>${say(texts.by)}</dt>
        <dd>${inLanguage(nameOf(payType), languageOf(c))}</dd>
        <dt>${say(texts.from)}</dt>
        <dd>${say(texts.account)}</dd>
      </dl>
      <form data-order="${orderTransactionId}" data-end="${end}">
        <button value="paid" class="${timesPaid ? 'plain' : ''}">
          ${say(timesPaid ? texts.again : texts.pay)} ${written(payment)}
        </button>
        ${
          !timesPaid
          && html`<button value="failed" class="plain">${say(texts.fail)}</button>
            <button value="cancelled" class="plain">${say(texts.cancel)}</button>`
        }
      </form>
      <script>
        ${read('bank.js')}
      </script>`,
  )
}

/** The bank's pages. Each payment has one, with a secret address. */
export const bankPages = (world: World) =>
  new Hono()
    .get('/bank/:token', (c) => {
      // Set before the payment is looked up, so it holds for the page of an unknown payment, too.
      // It is read per request: changing `canBeFramed` affects the next page that is loaded.
      if (!world.bank.canBeFramed) c.header('content-security-policy', "frame-ancestors 'none'")
      const payment = world.bank.find(c.req.param('token'))
      if (payment) return paymentPage(c, payment)
      // The status has to be set before `page` builds the response.
      c.status(404)
      return page(c, html`<p>${textFor(c, texts.unknown)}</p>`)
    })
    .post('/bank/:token', (c) => {
      const payment = world.bank.find(c.req.param('token'))
      if (!payment) return c.notFound()
      // This raises `timesPaid` at once, so the answer has the new count, even when the bank
      // reports the receipt to the operator only after its delay.
      world.bank.pay(payment)
      return c.json({ timesPaid: payment.timesPaid })
    })
