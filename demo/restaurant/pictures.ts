import { Hono } from 'hono'
import { advertPicture } from '../home/pictures/advert.ts'
import { drawing } from '../server/pictures.ts'

export const pictures = new Hono()
  .get('/resource/local/shop/shop-banner-year_en.png', (c) =>
    drawing(c, advertPicture('banner', 'reunion', 'New Year dinners', 'Order ahead for the family')))
  .get('/resource/local/shop/shop-banner-year_zh-CN.png', (c) =>
    drawing(c, advertPicture('banner', 'reunion', '年夜饭', '提前预订，全家团圆')))
