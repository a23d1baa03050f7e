import { expect, it } from 'vitest'
import { createApp } from 'vue'
import WebView from './WebView.vue'

it.each([
  ['from the app\'s own address', 'http://localhost/customer/static/membership.html', false],
  ['from elsewhere', 'https://pay.example.com/', true],
])('a page %s can\'t reach the app with an origin that the two share', (_, address, hasOrigin) => {
  // Outside the document a frame loads nothing.
  const place = document.createElement('div')
  createApp(WebView, { address }).mount(place)
  expect(place.querySelector('iframe')!.getAttribute('sandbox')!.includes('allow-same-origin')).toBe(hasOrigin)
})
