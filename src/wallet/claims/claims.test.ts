import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import type { OrderRecord } from '@/app/orders'
import { pause } from '@/kit/timing'
import { phoneAt, startApp } from '../../../tests/startApp'

const [LIN_MEI, ARJUN, THAO] = ['91234567', '82345678', '912345678']
const linMei = 10_001
const link = `child/pages/discount/confShare?shareUser=${linMei}&shareId=601&countryCode=SG`
const invitation = `child/pages/discount/vipShare?shareId=${linMei}`

/** Lin Mei has an order that was delivered. */
function demoWithOrder() {
  const demo = createDemo()
  demo.world.orders.place({ userId: linMei, record: { orderTransactionId: '601', orderStatus: 9 } as OrderRecord })
  return demo
}

it('a friend who opens the red packet of an order has one in the wallet', async () => {
  const { open, screen, signIn } = await startApp({ at: link, demo: demoWithOrder() })
  await screen.findByText('Sign in to open it')
  await signIn(ARJUN)
  await screen.findByText('This is for you!')
  await screen.findByText('Opened by 1 of 5')
  screen.getByText('A**un')
  const { chooseRedPacketPage } = await import('../routes')
  void open(chooseRedPacketPage)
  await vi.waitFor(() => expect(screen.getAllByText('From a friend')).toHaveLength(2))
})

it.each<[string, string, string, string?, ((demo: ReturnType<typeof createDemo>) => void)?]>([
  ['the owner', link, 'This one is for your friends', LIN_MEI],
  [
    'the sixth friend',
    link,
    'All five are gone. Be quicker next time!',
    ARJUN,
    ({ world }) => {
      for (let i = 0; i < 5; i++) world.claims.letFriendOpen('601')
    },
  ],
  [
    'a friend whose order was cancelled',
    link,
    'This order was cancelled, and its red packet with it',
    ARJUN,
    ({ world }) => {
      world.orders.meals[0]!.record.orderStatus = 10
    },
  ],
  ['the user of an incomplete link', link.split('&')[0]!, "The red packet couldn't be opened"],
  [
    'a friend whom the services refuse',
    link,
    "The red packet couldn't be opened",
    ARJUN,
    ({ faults }) => {
      faults.set('redpackage/obtain', { kind: 'refuse' })
    },
  ],
  ['the owner of an invitation', invitation, 'This one is for your friends', LIN_MEI],
  ['a user in another country', invitation, "You haven't completed verification yet", THAO],
  ['the user of an invitation without a sender', invitation.split('?')[0]!, 'You have already opened this red packet'],
])('%s gets nothing, and is told why', async (_, at, why, mobile = ARJUN, prepare) => {
  const demo = demoWithOrder()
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

it('only a red packet that exists can be passed on', async () => {
  const { open, press, screen, signIn } = await startApp({ at: link.replace('601', '602'), demo: demoWithOrder() })
  await signIn(ARJUN)
  await screen.findByText('There is no such order')
  expect(screen.queryByRole('button', { name: 'Share with friends' })).toBeNull()

  const { sharedRedPacketPage } = await import('../routes')
  void open(sharedRedPacketPage, { shareUser: linMei, shareId: '601' })
  await press('Share with friends')
  await vi.waitFor(async () => expect(await navigator.clipboard.readText()).toContain(link.split('&country')[0]))
})

it('a friend who is abroad on their first visit gets no red packet for Singapore', async () => {
  phoneAt(3.1458, 101.7085)
  const { demo, screen, signIn } = await startApp({ at: invitation })
  await signIn(ARJUN)
  await screen.findByText("You haven't completed verification yet")
  await pause(50)
  expect(demo.world.claims.of(linMei)).toEqual([])
})

it("a red packet that couldn't be opened can be tried again, also while the friend is abroad", async () => {
  phoneAt(3.1458, 101.7085)
  const demo = demoWithOrder()
  demo.faults.set('redpackage/obtain', { kind: 'drop' })
  const { press, screen, signIn } = await startApp({ at: link, demo })
  await signIn(ARJUN)
  await screen.findByText("The red packet couldn't be opened")
  demo.faults.clear()
  await press('Refresh')
  await screen.findByText('This is for you!')
})
