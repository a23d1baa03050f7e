import { expect, it, onTestFinished, vi } from 'vitest'
import { createApp } from 'vue'
import WebView from './WebView.vue'

const ownPage = 'http://localhost/customer/static/membership.html'
const payPage = 'https://pay.example.com/card?order=1'

/** A web page in the app. Outside the document its frame loads nothing. */
function showPage(address: string, more = {}) {
  const place = document.createElement('div')
  const app = createApp(WebView, { address, ...more })
  app.mount(place)
  onTestFinished(() => app.unmount())
  return place.querySelector('iframe')!
}

it.each([
  ["from the app's own address can't reach the app with the origin that the two share", ownPage, false, false],
  ['from there whose address the services have just answered with keeps it', ownPage, true, true],
  ['from elsewhere keeps its own', payPage, false, true],
])('a page %s', (_, address, trusted, hasOrigin) => {
  const { sandbox } = showPage(address, { trusted })
  expect(String(sandbox).includes('allow-same-origin')).toBe(hasOrigin)
})

it('the app hears what the page itself says, and nobody else', () => {
  const heard = vi.fn<(said: unknown) => void>()
  const frame = showPage(payPage, { onMessage: heard })
  const page = {} as Window
  vi.spyOn(frame, 'contentWindow', 'get').mockReturnValue(page)
  const say = (data: string, origin: string, source: Window) =>
    dispatchEvent(Object.assign(new Event('message'), { data, origin, source }))

  say('paid', 'https://elsewhere.net', page)
  say('paid', 'null', page)
  say('paid', 'https://pay.example.com', {} as Window)
  say('failed', 'https://pay.example.com', page)
  expect(heard.mock.calls).toEqual([['failed']])
})
