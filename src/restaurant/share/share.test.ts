import { expect, it, onTestFinished, vi } from 'vitest'
import { restaurants } from '#demo/world/catalogue/known'
import { startApp } from '../../../tests/startApp'

const link = (id: number) => `http://localhost/customer/#/pages/index/index?scene=rv_${id}`

it.each([
  ['en', restaurants.cloudHill, 'Knock Knock, a unique taste is coming to you from {}, click here to check it out! '],
  ['zh-CN', restaurants.cloudHill, '叮咚！超级好吃的《{}》向你奔来啦~点击请查收,'],
  ['en', restaurants.inKualaLumpur, 'Fancy a refreshing & delicious offer from (({})). Click here to check it out! '],
  ['zh-CN', restaurants.inKualaLumpur, '叮咚！超级好吃的《{}》向你奔来啦~点击请查收,'],
] as const)('the copied text suits the language and the country: %s, restaurant %i', async (locale, id, text) => {
  const { press, screen } = await startApp({ at: `pages/restaurant/index?id=${id}`, locale })
  await press(/^(Share|分享好友)$/)
  await press(/^(Copy link|复制链接)$/)
  const name = screen.getByRole('heading', { level: 1 }).textContent
  await vi.waitFor(async () => expect(await navigator.clipboard.readText()).toBe(text.replace('{}', name) + link(id)))
})

it('the poster has a code, and can be made again after the code failed to load', async () => {
  const drawPoster = vi
    .fn<typeof import('@/app/share/drawPoster').drawPoster>()
    .mockResolvedValue('data:image/png;base64,AA')
  vi.doMock('@/app/share/drawPoster', () => ({ drawPoster }))
  onTestFinished(() => void vi.doUnmock('@/app/share/drawPoster'))
  const { demo, press, screen } = await startApp({ at: `pages/restaurant/index?id=${restaurants.cloudHill}` })
  demo.faults.set('restaurant/order/qrcode', { kind: 'drop', times: 1 })
  await press('Share')
  await press('Generate poster')
  await screen.findByText(/^The picture couldn't be loaded/)
  expect(drawPoster).not.toHaveBeenCalled()

  await press('Generate poster')
  await screen.findByRole('heading', { name: 'Share current image to' })
  const pictures = drawPoster.mock.lastCall![0].pieces.flatMap((piece) => ('picture' in piece ? piece.picture : []))
  expect(pictures.at(-1)).toMatch(/^data:image\/png;base64,iVBOR/)
})
