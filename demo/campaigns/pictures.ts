import { Hono } from 'hono'
import { drawing } from '../server/pictures.ts'
import { autumnBanner, doubleElevenBanner, hubIcon, sharedHub } from './pictures/hub.ts'
import { newYearLine, saleTitle, sharedSale } from './pictures/saleTitles.ts'

const languages = { '': 'zh', '-en': 'en' } as const

export const pictures = new Hono()
for (const [suffix, language] of Object.entries(languages)) {
  pictures
    .get(`/images/double11-2/kill-header-title${suffix}.png`, (c) => drawing(c, saleTitle('sale', language)))
    .get(`/resource/seckill/seckill-newyear-header-title${suffix}.png`, (c) =>
      drawing(c, saleTitle('newYear', language)),
    )
    .get(`/resource/seckill/seckill-newyear-desc-img${suffix}.png`, (c) => drawing(c, newYearLine(language)))
}
pictures
  .get('/images/double11/:name{mp-share-activity(-bg)?(-my)?\\.(png|jpg)}', (c) => drawing(c, sharedSale('sale')))
  .get('/resource/seckill/:name{seckill-newyear-share-mp(-my)?(-en)?\\.jpg}', (c) => drawing(c, sharedSale('newYear')))
  .get('/images/double11/:name{sales_(en|zh-CN)\\.png}', (c) =>
    drawing(c, autumnBanner(c.req.param('name').includes('zh') ? 'zh' : 'en')),
  )
  .get('/images/double11/:name{doubleElevenBanner-(en|zh)(-my)?\\.png}', (c) =>
    drawing(c, doubleElevenBanner(c.req.param('name').includes('zh') ? 'zh' : 'en')),
  )
  .get('/images/double11/:name{\\w+-icon\\.png}', (c) => drawing(c, hubIcon(c.req.param('name').split('-')[0]!)))
  .get('/images/double11/:name{greatSales-share_(en|zh-CN)\\.png}', (c) => drawing(c, sharedHub('crabs')))
  .get('/images/double11/:name{doubleEleven-share(-en)?(-my)?\\.png}', (c) => drawing(c, sharedHub('doubleEleven')))
