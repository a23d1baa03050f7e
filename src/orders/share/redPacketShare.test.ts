/*
 * Mounts the red packet component beside a plain text and checks when it opens by itself, who gets
 * to see it and which link it sends. `showOrder` starts the app on the shared demo, signs a user
 * in and returns helpers that reload the order or let time pass. Calling it twice within a test
 * stands for two visits on the same device.
 */
import { expect, it, vi } from 'vitest'
import { defineComponent, h, shallowRef } from 'vue'
import { createDemo } from '#demo/createDemo'
import type { OrderRecord } from '@/app/orders'
import { startApp } from '../../../tests/startApp'

const demo = createDemo()
const [LIN_MEI, ARJUN] = ['91234567', '82345678']

/** Shows an order of Lin Mei's to the user with this mobile number. */
async function showOrder(prompt: 'oncePerDevice' | 'everyLoad', more: Partial<OrderRecord> = {}, mobile = LIN_MEI) {
  // Only timeouts are faked, and they still move along with real time, so that the app can start
  // and the screen can be searched while a test can also jump ahead.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  const app = await startApp({ demo })
  await app.signIn(mobile)
  const { usePlace } = await import('@/app/place')
  usePlace().countryCode = 'SG'
  const { default: RedPacketShare } = await import('./RedPacketShare.vue')
  const order = shallowRef({
    orderTransactionId: '601',
    orderSn: '250305601',
    orderStatus: 9,
    userId: 10_001,
    haveRedPackage: 'Y',
    ...more,
  } as OrderRecord)
  const share = shallowRef<InstanceType<typeof RedPacketShare>>()
  app.show(
    defineComponent(() => () => h('div', ['Dumplings', h(RedPacketShare, { order: order.value, prompt, ref: share })])),
  )
  await app.screen.findByText('Dumplings')
  return {
    ...app,
    share,
    // A shallow ref notices only a new object, hence the copy. The condition in the prompt's
    // watcher stays true, so it sets no second timer.
    reload: () => {
      order.value = { ...order.value }
    },
    async isOpenAfterAWhile() {
      // Longer than the prompt's delay of 800 ms, so a timer that was set has fired by now.
      await vi.advanceTimersByTimeAsync(1000)
      return app.screen.queryByRole('button', { name: 'Share it' }) !== null
    },
  }
}

it('friends get a link to the red packet, with the country where it can be used', async () => {
  const { press } = await showOrder('oncePerDevice')
  const copied = vi.spyOn(navigator.clipboard, 'writeText')
  await press('Share it')
  await vi.waitFor(() => expect(copied).toHaveBeenCalled())
  expect(copied.mock.calls[0]![0]).toContain(
    '/#/child/pages/discount/confShare?shareUser=10001&shareId=601&countryCode=SG',
  )
})

it('while the order is under way, the red packet neither opens by itself nor covers anything, but can be opened', async () => {
  // Status 7 doesn't count as arrived, so no timer starts; `open()` below doesn't depend on that.
  const { isOpenAfterAWhile, screen, share } = await showOrder('everyLoad', { orderStatus: 7 })
  expect(await isOpenAfterAWhile()).toBe(false)
  expect(screen.queryByRole('button', { name: 'A red packet to share' })).toBeNull()
  share.value!.open()
  expect(await isOpenAfterAWhile()).toBe(true)
})

it('the red packet opens by itself once per device or whenever the page opens, but not when the order reloads', async () => {
  const firstVisit = await showOrder('oncePerDevice')
  expect(await firstVisit.isOpenAfterAWhile()).toBe(true)
  // The key ends with the order's `orderSn`, so each order has its own mark.
  expect(localStorage.getItem('isCanShare250305601')).toBe('1')
  await firstVisit.press('Close')
  firstVisit.reload()
  expect(await firstVisit.isOpenAfterAWhile()).toBe(false)
  await firstVisit.press('A red packet to share')
  expect(await firstVisit.isOpenAfterAWhile()).toBe(true)

  // The app starts anew, but the mark in `localStorage` is still there. With "everyLoad" the mark
  // isn't even read.
  expect(await (await showOrder('oncePerDevice')).isOpenAfterAWhile()).toBe(false)
  const everyVisit = await showOrder('everyLoad')
  expect(await everyVisit.isOpenAfterAWhile()).toBe(true)
  await everyVisit.press('Close')
  everyVisit.reload()
  expect(await everyVisit.isOpenAfterAWhile()).toBe(false)
})

it.each([
  ['of somebody else', 'Y', ARJUN],
  ['without one', 'N', LIN_MEI],
] as const)('there is no red packet to share with an order %s', async (_, haveRedPackage, mobile) => {
  const { isOpenAfterAWhile, screen } = await showOrder('everyLoad', { haveRedPackage }, mobile)
  expect(await isOpenAfterAWhile()).toBe(false)
  expect(screen.queryByRole('button', { name: 'A red packet to share' })).toBeNull()
})
