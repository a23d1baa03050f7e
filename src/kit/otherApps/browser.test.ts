import { expect, it, onTestFinished, vi } from 'vitest'
import { startApp } from '../../../tests/startApp'

const address = 'https://pay.example.com/?order=1'

async function openAfterTap(userActivation: { isActive: boolean }) {
  Object.defineProperty(navigator, 'userActivation', { configurable: true, value: userActivation })
  onTestFinished(() => void Reflect.deleteProperty(navigator, 'userActivation'))
  const opened = vi.spyOn(window, 'open').mockReturnValue(null)
  const app = await startApp()
  const { openUrl } = await import('@/app/links')
  openUrl(address)
  return { ...app, opened }
}

it('a page of another site opens in the browser', async () => {
  const { opened } = await openAfterTap({ isActive: true })
  expect(opened).toHaveBeenCalledWith(address, '_blank', 'noopener')
})

it('too long after a tap, when the browser would not open the page, the user gets a link to it', async () => {
  const { opened, screen, user } = await openAfterTap({ isActive: false })
  const link = await screen.findByRole('link', { name: 'Open in browser' })
  expect([link.getAttribute('href'), link.getAttribute('target')]).toEqual([address, '_blank'])
  expect(opened).not.toHaveBeenCalled()
  link.addEventListener('click', (event) => event.preventDefault())
  await user.click(link)
  await vi.waitFor(() => expect(screen.queryByRole('link', { name: 'Open in browser' })).toBeNull())
})
