import { expect, it, vi } from 'vitest'
import { startApp } from '../../tests/startApp'

it.each([
  ['safeLink=javascript:alert(1)', 0, 0],
  ['link=https%3A%2F%2Fphish.example%2F%3Fa%3D1%26b%3D2', 0, 1],
  ['safeLink=http%3A%2F%2Flocalhost%2Fpolicy%2Fcontact.html', 1, 0],
])('the link %s opens %d pages inside the app, and %d outside', async (query, inside, outside) => {
  const { openAddress, screen } = await startApp()
  void openAddress(`child/pages/webview/link?${query}`)
  await vi.waitFor(() => expect(location.hash).toContain('webview/link'))
  await vi.waitFor(() => {
    expect(document.querySelectorAll('iframe')).toHaveLength(inside)
    expect(screen.queryAllByText('phish.example')).toHaveLength(outside)
  })
})
