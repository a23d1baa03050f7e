import { expect, it, vi } from 'vitest'
import { hideMissingPictures } from './pictures'

it('pictures that could not be had are asked for again when the network is back', () => {
  hideMissingPictures()
  document.body.innerHTML = '<img src="a.png"><img src="b.png">'
  const [there, missing] = [...document.querySelectorAll('img')] as [HTMLImageElement, HTMLImageElement]
  there.dispatchEvent(new Event('load'))
  missing.dispatchEvent(new Event('error'))
  expect([there, missing].map(({ style }) => style.visibility)).toEqual(['', 'hidden'])

  const asked = [there, missing].map((picture) => vi.spyOn(picture, 'setAttribute'))
  dispatchEvent(new Event('online'))
  expect(asked.map((set) => set.mock.calls.length)).toEqual([0, 1])

  missing.dispatchEvent(new Event('load'))
  expect(missing.style.visibility).toBe('')
})
