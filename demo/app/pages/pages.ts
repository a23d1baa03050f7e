import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { type Context, Hono } from 'hono'

const names = { en: 'English', zh: '中文', vi: 'Tiếng Việt' }

const font = '-apple-system, "SF Pro Text", "PingFang SC", Roboto, "Noto Sans CJK SC", "Noto Sans SC", sans-serif'

/** A page with its text in all languages. The reader's own language comes first, with links to the others. */
const page = (title: string, articles: string, reader: string) => `<!doctype html>
<html lang="${reader}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>
  body { margin: 0; background: #f6f5f2; color: #231f17; font: 15px/1.6 ${font}; }
  main { max-width: 640px; margin: 0 auto; padding: 0 16px 32px; display: grid; gap: 12px; }
  nav { position: sticky; top: 0; order: -2; display: flex; gap: 8px; padding: 12px 0 4px; background: #f6f5f2; }
  a { flex: 1; border-radius: 999px; background: #fff6de; font-weight: 600; line-height: 44px; text-align: center; }
  a { color: inherit; text-decoration: none; }
  a:focus-visible { outline: 2px solid #f4ae00; outline-offset: 2px; }
  article { padding: 20px 18px 8px; border-radius: 18px; background: #fff; scroll-margin-top: 68px; }
  article { box-shadow: 0 1px 2px rgb(35 31 23 / 5%), 0 6px 20px rgb(35 31 23 / 6%); }
  article:lang(${reader}) { order: -1; }
  h1 { margin: 0 0 16px; font-size: 24px; line-height: 1.2; letter-spacing: -.02em; }
  h2 { margin: 0 0 2px; font-size: 15px; }
  p { margin: 0 0 16px; color: #6f695e; }
  summary { min-height: 44px; font-weight: 600; line-height: 44px; cursor: pointer; }
</style>
<main>
<nav>${Object.entries(names)
  .map(([code, name]) => `<a href="#${code}" lang="${code}">${name}</a>`)
  .join('')}</nav>
${articles}</main>
</html>
`

const written = (file: string, title: string) => (c: Context) => {
  const [reader = 'en'] = /^(zh|vi)/.exec(c.req.query('read') ?? c.req.header('accept-language') ?? '') ?? []
  return c.html(page(title, readFileSync(join(import.meta.dirname, file), 'utf8'), reader))
}

/** The operator's own web pages. */
export const pages = new Hono()
  .get('/customer/static/user-agreement.html', written('user-agreement.html', 'User Agreement'))
  .get('/customer/static/membership.html', written('membership.html', 'Delivery Agreement'))
  .get('/policy/group-order.html', written('group-order.html', 'Group orders'))
  .get('/balanceTermCondition', written('top-up.html', 'Recharge Agreement'))
  .on('GET', ['/policy/privacy.html', '/Quillopolicy/'], written('privacy.html', 'Privacy Policy'))
  .get('/policy/contact.html', written('contact.html', 'Customer service'))
  .get('/policy/help-desk.html', written('help-desk.html', 'Help desk'))
  .get('/policy/survey.html', written('survey.html', 'How was it?'))
  .get('/register', written('register.html', 'Restaurant Registration'))
