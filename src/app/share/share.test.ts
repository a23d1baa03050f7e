import { expect, it, vi } from 'vitest'
import { h } from 'vue'
import { letTimeFly } from '../../../tests/letTimeFly'
import { startApp } from '../../../tests/startApp'
import { drawPoster, shorten } from './drawPoster'

const shared = { title: 'Noodles & tea, 50% off', link: 'https://example.com/customer/#/pages/a?id=1&code=x%26y' }

async function openSheet() {
  const app = await startApp()
  const { default: ShareSheet } = await import('./ShareSheet.vue')
  app.show({ render: () => h(ShareSheet, { open: true, shared }) })
  return { ...app, opened: vi.spyOn(window, 'open').mockReturnValue(null) }
}

it('messengers get the whole text and link, and each use is reported', async () => {
  const { demo, press, opened } = await openSheet()
  for (const name of ['Telegram', 'WhatsApp', 'Facebook']) {
    await press(name)
    window.dispatchEvent(new Event('blur'))
  }
  const links = opened.mock.calls.map(([link]) => new URL(link!))
  expect(links.map(({ protocol }) => protocol)).toEqual(['tg:', 'whatsapp:', 'fb-messenger:'])
  expect(links.map(({ searchParams }) => [...searchParams])).toEqual([
    [['text', `${shared.title} ${shared.link}`]],
    [['text', `${shared.title} ${shared.link}`]],
    [['link', shared.link]],
  ])
  await vi.waitFor(() =>
    expect(demo.world.reports.events.slice(-3)).toMatchObject(
      ['telegram', 'whatsapp', 'facebook'].map((platform) => ({ event: 'share', data: { platform } })),
    ),
  )
})

it('without the messenger on the phone, the link is copied, which Safari allows only right after the tap', async () => {
  const { opened, press, screen } = await openSheet()
  opened.mockImplementation(() => {
    vi.spyOn(navigator.clipboard, 'writeText').mockRejectedValue(new Error('Too late'))
    return null
  })
  const fly = letTimeFly()
  await press('WhatsApp')
  await fly(() => screen.getByText('Copied'))
  expect(await navigator.clipboard.readText()).toBe(shared.link)
})

it.each([
  ['Cloud Hill Kitchen', 18, 'Cloud Hill Kitchen'],
  ['Cloud Hill Kitchen', 12, 'Cloud Hill…'],
  ['云山小馆🍜牛车水店', 6, '云山小馆🍜…'],
  ['Cloud', 1, '…'],
  ['Cloud', 0, '…'],
])('"%s" on a poster with room for %i letters becomes "%s"', (text, room, shown) => {
  expect(shorten(text, (part) => [...part].length <= room)).toBe(shown)
})

it('a poster is drawn without an optional picture, but not without any other', async () => {
  vi.spyOn(HTMLImageElement.prototype, 'decode').mockRejectedValue(new Error('Gone'))
  const context = new Proxy({}, { get: () => () => {}, set: () => true }) as CanvasRenderingContext2D
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(context as never)
  vi.spyOn(HTMLCanvasElement.prototype, 'toDataURL').mockReturnValue('data:image/png;base64,AA')
  const draw = (optional?: true) =>
    drawPoster({
      width: 9,
      height: 9,
      pieces: [{ left: 0, top: 0, width: 9, height: 9, picture: 'logo.png', optional }],
    })
  await expect(draw(true)).resolves.toBe('data:image/png;base64,AA')
  await expect(draw()).rejects.toThrow('Gone')
})
