import { expect, it, vi } from 'vitest'
import { meTab, startApp } from '../../tests/startApp'

it('signs out whoever is sure of it, and leads to the sign-in', async () => {
  const { press, screen, signIn } = await startApp({ at: meTab })
  const { useSession } = await import('@/app/session')
  await signIn('91234567')
  await press('Logout')
  await screen.findByText('Are you sure you want to log out?')
  await press('Cancel')
  await screen.findByRole('heading', { name: 'Lin Mei' })
  expect(useSession().userId).toBe(10_001)

  await press('Logout')
  await press('Confirm')
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/my/login'))
  expect(useSession().userId).toBe(0)
  expect(localStorage.getItem('loginInfo')).toBeNull()
})
