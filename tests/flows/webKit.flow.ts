import { expect, test } from 'vitest'
import { restaurants } from '../../demo/world/catalogue/known.ts'
import { origin, prepareServices, pull } from './flow.ts'
import { missingForWebKit, startWebKit } from './webKit.ts'

const missing = missingForWebKit.join(' and ')
if (missing) console.log(`Nothing is tested in WebKit, the iPhone's engine: ${missing} must be installed`)

/** Remembers whether a sheet scrolls away from under the finger while it rises. */
const watchSheets = `
  const remember = ({ target }) => (window.sheetHasScrolled ||= target.matches?.('dialog'))
  addEventListener('scroll', remember, { capture: true })`

/** Whether the first question of a questionnaire stands inside its card. */
const isInCard = `
  const question = document.querySelector('.page:not([inert]) legend')
  return question?.getBoundingClientRect().top > question?.parentElement.getBoundingClientRect().top`

test.skipIf(missing)("meals are ordered and paid in WebKit, the iPhone's engine", async ({ onTestFinished }) => {
  await prepareServices()
  const user = await startWebKit(origin)
  onTestFinished(user.stop)
  const { doubleTap, fill, goBack, open, press, reload, run, shows, windows } = user

  async function checkOut(payType: string) {
    // One dish is enough for a delivery here.
    await open(`pages/restaurant/index?id=${restaurants.twentyThreeReviews}`)
    await press('One more')
    await press('Check out')
    await run(watchSheets)
    await press('Payment Type')
    await press(payType)
    expect(await run('return window.sheetHasScrolled')).not.toBe(true)
  }

  await open('pages/my/login')
  await press('Sign in with password')
  await fill('Mobile', '91234567')
  await fill('Password', 'noodles88')
  await press('Sign In')
  await expect.poll(() => run('return location.hash')).toBe('#/pages/index/index')

  await open('child/pages/financial/insuranceQuestionnaire')
  await expect.poll(() => run(isInCard)).toBe(true)

  // A double tap on "Submit" leaves the order to be confirmed.
  await checkOut('PayNow')
  await doubleTap('Submit', 'Confirm')
  await press('Confirm')
  await shows('Save QR code')

  // The paid order opens by itself, and the way back from it leads to all orders. After a reload, nobody has tapped yet.
  await reload()
  await shows('Save QR code')
  const address: string = await run('return location.hash')
  await pull('pay-order', { orderTransactionId: new URLSearchParams(address.split('?')[1]).get('orderTransactionId') })
  await shows('The restaurant has your order')
  await goBack()
  await shows('In progress')

  // WebKit opens no window after a request, so the user opens the bank's page.
  await checkOut('Alipay')
  await press('Submit')
  await press('Confirm')
  await shows('Open the payment page')
  expect(await run("return document.querySelector('.page:not([inert]) .spinner')")).toBeNull()
  await press('Open the payment page', 'a')
  await expect.poll(windows).toHaveLength(2)
})
