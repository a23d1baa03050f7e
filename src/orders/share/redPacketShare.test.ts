import { expect, it, vi } from 'vitest'
import { defineComponent, h, shallowRef } from 'vue'
import { createDemo } from '#demo/createDemo'
import type { OrderRecord } from '@/app/orders'
import { startApp } from '../../../tests/startApp'

const demo = createDemo()
const [LIN_MEI, ARJUN] = ['91234567', '82345678']

/** Somebody looks at an order of Lin Mei, which is asked for anew now and then. */
async function lookAtOrder(prompt: 'oncePerDevice' | 'everyLoad', more: Partial<OrderRecord> = {}, mobile = LIN_MEI) {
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
  app.show(defineComponent(() => () => h('main', ['Dumplings', h(RedPacketShare, { order: order.value, prompt })])))
  await app.screen.findByText('Dumplings')
  return {
    ...app,
    refresh: () => {
      order.value = { ...order.value }
    },
    /** Whether the red packet shows itself. */
    async comes() {
      await vi.advanceTimersByTimeAsync(1000)
      return app.screen.queryByRole('button', { name: 'Share it' }) !== null
    },
  }
}

it('friends get a link that leads to the red packet, and the country where it counts', async () => {
  const { press } = await lookAtOrder('oncePerDevice')
  const copied = vi.spyOn(navigator.clipboard, 'writeText')
  await press('Share it')
  await vi.waitFor(() => expect(copied).toHaveBeenCalled())
  expect(copied.mock.calls[0]![0]).toContain(
    '/#/child/pages/discount/confShare?shareUser=10001&shareId=601&countryCode=SG',
  )
})

it('who waits for his food sees when it comes, and can have a look at the red packet', async () => {
  const { comes, press } = await lookAtOrder('everyLoad', { orderStatus: 7 })
  expect(await comes()).toBe(false)
  await press('A red packet to share')
  expect(await comes()).toBe(true)
})

it("an order's red packet shows itself once on a device, or at every opening, but not whenever the order is new", async () => {
  const once = await lookAtOrder('oncePerDevice')
  expect(await once.comes()).toBe(true)
  expect(localStorage.getItem('isCanShare250305601')).toBe('1')
  await once.press('Close')
  once.refresh()
  expect(await once.comes()).toBe(false)
  await once.press('A red packet to share')
  expect(await once.comes()).toBe(true)

  expect(await (await lookAtOrder('oncePerDevice')).comes()).toBe(false)
  const always = await lookAtOrder('everyLoad')
  expect(await always.comes()).toBe(true)
  await always.press('Close')
  always.refresh()
  expect(await always.comes()).toBe(false)
})

it.each([
  ['of somebody else', 'Y', ARJUN],
  ['without one', 'N', LIN_MEI],
] as const)('there is no red packet to share with an order %s', async (_, haveRedPackage, mobile) => {
  const { comes, screen } = await lookAtOrder('everyLoad', { haveRedPackage }, mobile)
  expect(await comes()).toBe(false)
  expect(screen.queryByRole('button', { name: 'A red packet to share' })).toBeNull()
})
