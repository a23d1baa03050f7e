import type { Page } from 'playwright-core'
import { expect } from 'vitest'
import { flow } from './flow.ts'

const languages = {
  en: { tabs: ['Home', 'Mart', 'Order', 'Me'], titles: ['Vorlo', 'Mart', 'My Orders', 'Me'] },
  'zh-CN': { tabs: ['点餐', '本地生活', '订单', '我的'], titles: ['Vorlo', '本地生活', '我的订单', '我的'] },
  vn: {
    tabs: ['Đặt món', 'Siêu thị', 'Đơn hàng', 'Của tôi'],
    titles: ['Quillo', 'Siêu thị', 'Đơn hàng của tôi', 'Của tôi'],
  },
}

const tab = (page: Page, name: string) => page.getByRole('navigation').getByRole('button', { name, exact: true })

flow('the tabs and their titles are in the chosen language', async ({ page }) => {
  for (const [locale, { tabs, titles }] of Object.entries(languages)) {
    await page.evaluate((chosen) => localStorage.setItem('locale', chosen), locale)
    await page.reload()
    const shown: string[] = []
    for (const name of tabs) {
      await tab(page, name).click()
      await page.locator('[aria-current=page]', { hasText: name }).and(tab(page, name)).waitFor()
      shown.push(await page.title())
    }
    expect(shown).toEqual(titles)
  }
})

flow('a link opens its page above the present tab, and the back button returns there', async ({ open, page }) => {
  await tab(page, 'Me').click()
  for (const [route, content] of [
    ['pages/address/index', page.getByRole('heading', { name: 'Address' })],
    ['pages/gone', page.getByText("This page doesn't exist.")],
  ] as const) {
    await open(route)
    await content.waitFor()
    await page.goBack()
    await page.getByRole('button', { name: 'Settings' }).waitFor()
  }
})

flow('a page that is reloaded just when a dialog opens over it stays in the app', async ({ page, press }) => {
  await press('Me')
  // The browser then keeps the dialog's layer without an entry for it.
  await page.evaluate(() => history.replaceState({ layers: [...history.state.layers, { id: 'dialog' }] }, ''))
  await page.reload()
  await page.getByRole('button', { name: 'Settings' }).waitFor()
})

flow(
  'a user who goes back and at once forward again finds the page as it was',
  async ({ fill, front, page, press }) => {
    await press('Me')
    await press('Sign in')
    await fill('Mobile', '91234567')
    await page.evaluate(async () => {
      const arrival = () =>
        new Promise((resolve) => {
          addEventListener('popstate', resolve, { once: true })
        })
      for (const step of [-1, 1]) {
        history.go(step)
        await arrival()
      }
      await new Promise(requestAnimationFrame)
    })
    await page.waitForFunction(() => !document.querySelector('.slides-out'))
    expect(await front.getByLabel('Mobile').inputValue()).toBe('91234567')
  },
)

flow(
  'after a first visit, the app starts without network, with its tabs and the pages that were opened',
  async ({ front, open, page }) => {
    // The app may tell that the services can't be reached.
    const notice = page.getByRole('dialog').getByRole('button', { name: 'Confirm' })
    await page.addLocatorHandler(notice, () => notice.click())

    await page.waitForFunction(() => navigator.serviceWorker.controller)
    await open('pages/index/errand')
    const opened = front.getByRole('button', { name: 'Back' }).last()
    await opened.waitFor()
    await page.context().setOffline(true)
    await page.reload()
    await opened.click()
    await tab(page, 'Order').click()
    await page.getByRole('heading', { name: 'My Orders' }).waitFor()
    await page.context().setOffline(false)
    await page.reload()
    await page.getByRole('heading', { name: 'My Orders' }).waitFor()
  },
  { installs: true },
)
