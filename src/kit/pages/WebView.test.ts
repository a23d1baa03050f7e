import { expect, it, onTestFinished, vi } from 'vitest'
import { createApp } from 'vue'
import WebView from './WebView.vue'

const ownPage = 'http://localhost/customer/static/membership.html'
const payPage = 'https://pay.example.com/card?order=1'

/** Shows a web page in the app. The frame isn't in the document, so it loads nothing. */
function showPage(address: string, more = {}) {
  const place = document.createElement('div')
  const app = createApp(WebView, { address, ...more })
  app.mount(place)
  onTestFinished(() => app.unmount())
  return place.querySelector('iframe')!
}

it.each([
  ["a page from the app's own origin loses that origin, so that it can't reach the app", ownPage, false, false],
  ['a page from there keeps it when the services have just named its address', ownPage, true, true],
  ['a page from elsewhere keeps its own origin', payPage, false, true],
])('%s', (_, address, trusted, hasOrigin) => {
  const { sandbox } = showPage(address, { trusted })
  expect(String(sandbox).includes('allow-same-origin')).toBe(hasOrigin)
})

it('the app hears messages of the page itself, and of nobody else', () => {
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
