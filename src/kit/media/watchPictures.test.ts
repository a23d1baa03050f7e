import { expect, it, vi } from 'vitest'
import { watchPictures } from './watchPictures'

it('pictures that failed are loaded again when the network is back', () => {
  watchPictures()
  document.body.innerHTML = '<img src="a.png"><img src="b.png">'
  const [loaded, failed] = [...document.querySelectorAll('img')] as [HTMLImageElement, HTMLImageElement]
  loaded.dispatchEvent(new Event('load'))
  failed.dispatchEvent(new Event('error'))
  expect([loaded, failed].map(({ style }) => style.visibility)).toEqual(['', 'hidden'])

  const reloads = [loaded, failed].map((picture) => vi.spyOn(picture, 'setAttribute'))
  dispatchEvent(new Event('online'))
  expect(reloads.map((set) => set.mock.calls.length)).toEqual([0, 1])

  failed.dispatchEvent(new Event('load'))
  expect(failed.style.visibility).toBe('')
})
