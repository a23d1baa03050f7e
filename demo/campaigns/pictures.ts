import { Hono } from 'hono'
import { drawing } from '../server/pictures.ts'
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
