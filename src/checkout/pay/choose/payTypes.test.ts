import { expect, it, onTestFinished, vi } from 'vitest'
import type { PayCode } from './payNames'
import { offeredPayTypes, type PayType, type PayTypeRules } from './payTypes'

const named = (...codes: PayCode[]): PayType[] =>
  codes.map((payTypeCode) => ({ payTypeCode, payTypeDesc: payTypeCode }))
const everything = { without: [], addsCash: false }

it.each<[string, { payTypes?: PayType[]; takesCash?: boolean }, PayTypeRules, PayCode[]]>([
  ['what the quote has', { payTypes: named('NETS', 'PAY_NOW') }, everything, ['NETS', 'PAY_NOW']],
  ['the usual ones where it names none', {}, everything, ['PAY_NOW', 'WECHAT_PAY', 'CREDITCARD_PAY']],
  ['each of them once', { payTypes: named('PAY_NOW', 'NETS', 'PAY_NOW') }, everything, ['PAY_NOW', 'NETS']],
  ['nothing where it has none', { payTypes: [] }, everything, []],
  [
    "not what can't be used here",
    { payTypes: named('NETS', 'PAY_NOW') },
    { without: ['NETS'], addsCash: false },
    ['PAY_NOW'],
  ],
  [
    'cash at the end, where it is taken',
    { payTypes: named('PAY_NOW'), takesCash: true },
    { without: [], addsCash: true },
    ['PAY_NOW', 'CASH_PAY'],
  ],
  ["no cash where it isn't", { payTypes: [] }, { without: [], addsCash: true }, []],
])('offers %s', (_, quote, rules, codes) => {
  expect(offeredPayTypes({ takesCash: false, ...quote }, rules).map(({ payTypeCode }) => payTypeCode)).toEqual(codes)
})

it("real services: nothing is offered that a browser can't do, nor transfers without an account", async () => {
  vi.stubEnv('VITE_SERVICE_DOMAIN', 'example.com')
  vi.resetModules()
  onTestFinished(() => {
    vi.unstubAllEnvs()
  })
  const { usablePayTypes } = await import('./payTypes')
  expect(usablePayTypes(named('WECHAT_PAY', 'NETS', 'BANK_TRANSFER', 'ALIPAY'))).toEqual(named('ALIPAY'))
})
