// @vitest-environment node
import { expect, it } from 'vitest'
import { pages } from './pages.ts'

it.each([
  '/customer/static/user-agreement.html',
  '/customer/static/membership.html',
  '/policy/group-order.html',
  '/policy/privacy.html',
  '/Quillopolicy/',
  '/policy/contact.html',
  '/policy/help-desk.html',
  '/policy/survey.html',
  '/register',
  '/balanceTermCondition',
])('serves %s in all languages', async (path) => {
  const page = await (await pages.request(path)).text()
  const languages = [...page.matchAll(/<article id="(\w+)" lang="\1">/g)].map(([, language]) => language)
  expect(languages).toEqual(['en', 'zh', 'vi'])
})
