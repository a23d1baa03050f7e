import { expect, it, onTestFinished, vi } from 'vitest'

it.each([
  ['Linux; Android 14; Pixel 8', 'Version/4.0 Chrome/126.0 Mobile Safari/537.36', true],
  ['Linux; Android 14; Pixel 8; wv', 'Version/4.0 Chrome/126.0 Mobile Safari/537.36 ChatApp/8.0', false],
  ['iPhone; CPU iPhone OS 17_0 like Mac OS X', 'Version/17.0 Mobile/15E148 Safari/604.1', true],
  ['iPhone; CPU iPhone OS 17_0 like Mac OS X', 'Mobile/15E148 ChatApp/8.0', false],
])('a picture counts as saved only where downloads work: %s, %s', async (phone, browser, isSaved) => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(`Mozilla/5.0 (${phone}) AppleWebKit/605.1 ${browser}`)
  vi.stubGlobal('fetch', async () => new Response(new Blob(['…'], { type: 'image/png' })))
  const download = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
  vi.resetModules()
  const { savePicture } = await import('./savePicture')
  expect(await savePicture('data:image/png;base64,', '2503056')).toBe(isSaved)
  expect(download).toHaveBeenCalledTimes(Number(isSaved))
})

it("an iPhone saves pictures with its own dialog, since downloads don't get into the photo album", async () => {
  const share = vi.fn<(shared: ShareData) => Promise<void>>().mockResolvedValue()
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X)')
  Object.assign(navigator, { share, canShare: () => true })
  onTestFinished(() => {
    for (const added of ['share', 'canShare']) Reflect.deleteProperty(navigator, added)
  })
  vi.stubGlobal('fetch', async () => new Response(new Blob(['…'], { type: 'image/png' })))
  vi.resetModules()
  const { savePicture } = await import('./savePicture')
  expect(await savePicture('data:image/png;base64,', '2503056')).toBeUndefined()
  expect(share.mock.calls[0]![0].files).toMatchObject([{ name: '2503056.png', type: 'image/png' }])
})
