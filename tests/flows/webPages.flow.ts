import { expect } from 'vitest'
import { flow, pull } from './flow.ts'

for (const hasNavigation of [true, false]) {
  const browser = hasNavigation ? 'a new browser' : 'an older browser'
  flow(
    `in ${browser}, the back button skips the steps inside a web page`,
    async ({ front, open, origin, page, press }) => {
      if (!hasNavigation) {
        await page.addInitScript(() => {
          Object.defineProperty(window, 'navigation', { value: undefined })
        })
        await page.reload()
      }
      const read = async () => {
        await open(`pages/index/banner?link=${encodeURIComponent(`${origin}/customer/static/membership.html`)}`)
        for (const language of ['中文', 'Tiếng Việt', 'English'])
          await front.frameLocator('iframe').getByRole('link', { name: language }).click()
      }
      await press('Me')
      await open('pages/address/index')
      await read()
      await press('Back')
      await front.getByRole('heading', { name: 'Address' }).waitFor()

      await read()
      await open('pages/gone')
      await page.getByText("This page doesn't exist.").waitFor()
      await page.evaluate(() => {
        history.go(-1)
      })
      await front.locator('iframe').waitFor()
      await press('Back')
      await press('Back')
      await front.getByRole('button', { name: 'Settings' }).waitFor()
      expect(await page.evaluate(() => history.state.layers.length)).toBe(1)
    },
  )
}

flow(
  'the page with questions leads to the help desk, also when that refused at first',
  async ({ front, open, press, told }) => {
    await pull('faults', { path: 'helpdesk/url', kind: 'refuse', message: 'One moment please', times: 1 })
    await open('issue/pages/hotIssue')
    await press('Contact Us')
    await told('One moment please')
    await press('Refresh')
    await front.frameLocator('iframe').getByRole('heading', { name: 'How can we help?' }).waitFor()
  },
)
