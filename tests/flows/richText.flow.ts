import { expect } from 'vitest'
import { flow } from './flow.ts'

const written = `
  <p style="position: fixed" onclick="steal()">Brewed <b>daily</b></p><script>steal()</script>
  <img src="/pictures/dish/tea/oolong" onerror="steal()" alt="Tea">
  <iframe src="https://example.com"></iframe>
  <form><input name="card"></form><svg><a href="javascript:steal()"></a></svg>
  <a href="https://example.com">More</a> <a href="javascript:steal()">Win</a>`

const shown =
  '<p>Brewed <b>daily</b></p> <img src="/pictures/dish/tea/oolong" alt="Tea">'
  + ' <a href="https://example.com" target="_blank" rel="noopener">More</a> <a target="_blank" rel="noopener">Win</a>'

flow("scripts in a restaurant's text about a dish are removed", async ({ open, page }) => {
  await page.route('**/order/restaurant/dishs*', async (route) => {
    const response = await route.fetch()
    const menu = await response.json()
    menu.data[0].dishList[0].dishRichBrief = written
    await route.fulfill({ response, json: menu })
  })
  await open('pages/restaurant/index?id=101')
  await page.locator('[data-dish] button').first().click()
  const text = page.locator('.rich-text', { hasText: 'Brewed daily' })
  expect((await text.innerHTML()).replace(/\s+/g, ' ').trim()).toBe(shown)
})
