import { expect, it, onTestFinished, vi } from 'vitest'
import { nextTick } from 'vue'
import { startApp } from '../../../tests/startApp'

const address = 'https://pay.example.com/?order=1'

async function openAfterTap(isActive: boolean, opened: { opener?: object | null } | null) {
  Object.defineProperty(navigator, 'userActivation', { configurable: true, value: { isActive } })
  onTestFinished(() => void Reflect.deleteProperty(navigator, 'userActivation'))
  const open = vi.spyOn(window, 'open').mockReturnValue(opened as Window)
  const app = await startApp()
  const { openUrl } = await import('@/app/links')
  openUrl(address)
  return { ...app, calls: open.mock.calls }
}

it('a page of another site opens in the browser, and cannot reach the app', async () => {
  const opened = { opener: {} }
  const { calls, screen } = await openAfterTap(true, opened)
  expect(calls).toEqual([[address, '_blank']])
  expect(opened.opener).toBeNull()
  await nextTick()
  expect(screen.queryByRole('link', { name: 'Open in browser' })).toBeNull()
})

it.each([
  ['too long after a tap', false, 0],
  ['when the browser refuses to open the page, as Safari does after a request', true, 1],
])('%s, the user gets a link', async (_, isActive, tries) => {
  const { calls, screen, user } = await openAfterTap(isActive, null)
  const link = await screen.findByRole('link', { name: 'Open in browser' })
  expect([link.getAttribute('href'), link.getAttribute('target')]).toEqual([address, '_blank'])
  expect(calls).toHaveLength(tries)
  link.addEventListener('click', (event) => event.preventDefault())
  await user.click(link)
  await vi.waitFor(() => expect(screen.queryByRole('link', { name: 'Open in browser' })).toBeNull())
})
