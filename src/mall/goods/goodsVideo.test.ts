import { expect, it, vi } from 'vitest'
import { startApp } from '../../../tests/startApp'

it('a film that the phone refuses to begin waits for a tap', async () => {
  let isTapped = false
  const play = vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(async () => {
    if (!isTapped) throw new DOMException('Only within a tap', 'NotAllowedError')
  })
  const { open, press } = await startApp()
  const { goodsVideoPage } = await import('../routes')
  void open(goodsVideoPage, { url: 'film/noodles.mp4', name: 'Noodles' })
  await vi.waitFor(() => expect(play).toHaveBeenCalledTimes(2))
  isTapped = true
  await press('Play the video')
  await expect(play.mock.results.at(-1)!.value).resolves.toBeUndefined()
})
