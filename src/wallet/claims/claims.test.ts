import { expect, it, onTestFinished, vi } from 'vitest'
import { defineComponent, h, shallowRef } from 'vue'
import type { OrderRecord } from '@/app/orders'
import { createDemo } from '#demo/createDemo'
import { atLunch } from '#demo/world/catalogue/known'
import { startApp } from '../../../tests/startApp'

const [LIN_MEI, ARJUN, THAO] = ['91234567', '82345678', '912345678']
const linMei = 10_001
const link = `child/pages/discount/confShare?shareUser=${linMei}&shareId=601&countryCode=SG`
const invitation = `child/pages/discount/vipShare?shareId=${linMei}`

function demoWithOrder(more: Partial<OrderRecord> = {}) {
  const demo = createDemo({ now: atLunch })
  const record = {
    orderTransactionId: '601', orderSn: '250305601', orderStatus: 9, userId: linMei, haveRedPackage: 'Y', ...more,
  } as OrderRecord
  demo.world.orders.place({ userId: linMei, record })
  return { demo, record }
}

/** Somebody looks at the order of Lin Mei, which is asked for anew now and then. */
async function lookAtOrder(prompt: 'oncePerDevice' | 'everyLoad', { demo, record } = demoWithOrder(), mobile = LIN_MEI) {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  onTestFinished(() => void vi.useRealTimers())
  const app = await startApp({ demo })
  await app.signIn(mobile)
  const { usePlace } = await import('@/app/place')
  usePlace().countryCode = 'SG'
  const { default: RedPacketShare } = await import('@/orders/share/RedPacketShare.vue')
  const order = shallowRef(record)
  app.show(defineComponent(() => () => h('main', ['Dumplings', h(RedPacketShare, { order: order.value, prompt })])))
  await app.screen.findByText('Dumplings')
  return {
    ...app,
    demo,
    refresh: () => { order.value = { ...record } },
    /** Whether the red packet shows itself. */
    async comes() {
      await vi.advanceTimersByTimeAsync(1000)
      return app.screen.queryByRole('button', { name: 'Share it' }) !== null
    },
  }
}

it('who shares the red packet of an order gives a friend something, who finds it in his wallet', async () => {
  const { demo, press } = await lookAtOrder('oncePerDevice')
  const copied = vi.spyOn(navigator.clipboard, 'writeText')
  await press('Share it')
  await vi.waitFor(() => expect(copied).toHaveBeenCalled())
  expect(copied.mock.calls[0]![0]).toContain(`/#/${link}`)

  localStorage.clear()
  const { open, screen, signIn } = await startApp({ at: link, demo })
  await screen.findByText('Sign in to open it')
  await signIn(ARJUN)
  await screen.findByText('This is for you!')
  await screen.findByText('Opened by 1 of 5')
  screen.getByText('A**un')
  const { chooseRedPacketPage } = await import('../routes')
  void open(chooseRedPacketPage)
  await vi.waitFor(() => expect(screen.getAllByText('From a friend')).toHaveLength(2))
})

it('who waits for his food sees when it comes, and can have a look at the red packet', async () => {
  const { comes, press } = await lookAtOrder('everyLoad', demoWithOrder({ orderStatus: 7 }))
  expect(await comes()).toBe(false)
  await press('A red packet to share')
  expect(await comes()).toBe(true)
})

it('an order\'s red packet shows itself once on a device, or at every opening, but not whenever the order is new', async () => {
  const world = demoWithOrder()
  const once = await lookAtOrder('oncePerDevice', world)
  expect(await once.comes()).toBe(true)
  expect(localStorage.getItem('isCanShare250305601')).toBe('1')
  await once.press('Close')
  once.refresh()
  expect(await once.comes()).toBe(false)
  await once.press('A red packet to share')
  expect(await once.comes()).toBe(true)

  expect(await (await lookAtOrder('oncePerDevice', world)).comes()).toBe(false)
  const always = await lookAtOrder('everyLoad', world)
  expect(await always.comes()).toBe(true)
  await always.press('Close')
  always.refresh()
  expect(await always.comes()).toBe(false)
})

it.each([
  ['of somebody else', 'Y', ARJUN],
  ['without one', 'N', LIN_MEI],
] as const)('there is no red packet to share with an order %s', async (_, haveRedPackage, mobile) => {
  const { comes, screen } = await lookAtOrder('everyLoad', demoWithOrder({ haveRedPackage }), mobile)
  expect(await comes()).toBe(false)
  expect(screen.queryByRole('button', { name: 'A red packet to share' })).toBeNull()
})

it.each<[string, string, string, string?, ((demo: ReturnType<typeof createDemo>) => void)?]>([
  ['the owner', link, 'This one is for your friends', LIN_MEI],
  ['the sixth friend', link, 'All five are gone. Be quicker next time!', ARJUN, ({ world }) => {
    for (let i = 0; i < 5; i++) world.claims.letFriendOpen('601')
  }],
  ['a friend whose order was cancelled', link, 'This order was cancelled, and its red packet with it', ARJUN, ({ world }) => {
    world.orders.meals[0]!.record.orderStatus = 10
  }],
  ['who has half a link', link.split('&')[0]!, 'The red packet couldn\'t be opened'],
  ['who is refused', link, 'The red packet couldn\'t be opened', ARJUN, ({ faults }) => {
    faults.set('redpackage/obtain', { kind: 'refuse' })
  }],
  ['who invites himself', invitation, 'This one is for your friends', LIN_MEI],
  ['who is in another country', invitation, 'You aren\'t verified in Singapore yet', THAO],
  ['who has an invitation from nobody', invitation.split('?')[0]!, 'You have had this red packet'],
])('%s gets nothing, and none is shown', async (_, at, why, mobile = ARJUN, prepare) => {
  const { demo } = demoWithOrder()
  prepare?.(demo)
  const { screen, signIn } = await startApp({ at, demo })
  if (mobile === THAO) {
    const { usePlace } = await import('@/app/place')
    usePlace().countryCode = 'VN'
  }
  await signIn(mobile, mobile === THAO ? '+84' : undefined)
  await screen.findByText(why)
  expect(screen.queryByRole('button', { name: 'Use' })).toBeNull()
})

it('a red packet that couldn\'t be opened can be tried again', async () => {
  const { demo } = demoWithOrder()
  demo.faults.set('redpackage/obtain', { kind: 'drop' })
  const { press, screen, signIn } = await startApp({ at: link, demo })
  await signIn(ARJUN)
  await screen.findByText('The red packet couldn\'t be opened')
  demo.faults.clear()
  await press('Refresh')
  await screen.findByText('This is for you!')
})
