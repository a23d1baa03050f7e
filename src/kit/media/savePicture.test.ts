import { expect, it, onTestFinished, vi } from 'vitest'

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
