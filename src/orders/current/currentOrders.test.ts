import { expect, it } from 'vitest'
import type { OrderRecord } from '@/app/orders'
import { createDemo } from '#demo/createDemo'
import { startApp } from '../../../tests/startApp'

const ordersTab = 'pages/order/index'

function demoWithOrders(...names: string[]) {
  const demo = createDemo()
  for (const restaurantName of names) {
    demo.world.orders.place({ userId: 10_001, record: {
      orderTransactionId: restaurantName, orderSn: '1', orderStatus: 2, orderStatusDesc: 'On its way', totalAmount: 9.5,
      orderRestaurantList: [{ restaurantName, restaurantId: 1, imgBrand: '' }],
      orderDishLists: [{ dishName: 'Soup', dishCount: 2 }],
      deliveryTime: '2025-03-05 12:30-13:00', currencySign: 'S$',
    } as OrderRecord })
  }
  return demo
}

it('shows a user\'s orders', async () => {
  const { screen, signIn } = await startApp({ at: ordersTab, demo: demoWithOrders('Old Oven', 'Red Lake') })
  await screen.findByText('Sign in to see your orders')
  await signIn('91234567')
  await screen.findByText('Red Lake')
  expect(screen.getAllByText('On its way')).toHaveLength(2)
})

it('keeps what it shows when the services can\'t be reached, and says so', async () => {
  const demo = demoWithOrders('Red Lake')
  demo.faults.set('order/incomplete', { kind: 'drop', times: 1 })
  const { press, screen, signIn, switchTab } = await startApp({ at: ordersTab, demo })
  await signIn('91234567')
  await press('Refresh')
  await screen.findByText('Red Lake')
  demo.faults.set('order/incomplete', { kind: 'drop' })
  const { homePage } = await import('@/home/routes')
  const { ordersPage } = await import('../routes')
  await switchTab(homePage)
  await switchTab(ordersPage)
  await screen.findByText(/couldn't be loaded/)
  expect(screen.getByText('Red Lake')).toBeTruthy()
})
