/*
 * Answers the app's requests for the restaurant poster and the New Year banners with pictures
 * drawn on demand, under paths that look like image files. The poster's coordinates run to 325 by
 * 500 and are shown at twice that size, with dishes kept near the corners.
 */
import { Hono } from 'hono'
import { advertPicture } from '../home/pictures/advert.ts'
import { drawing } from '../server/pictures.ts'
import { chopsticks, dishAt } from '../world/pictures/props.ts'
import { gradient } from '../world/pictures/svg.ts'

/** The background of a restaurant's poster. Only its edges are visible. */
const posterGround = () => `<svg xmlns="http://www.w3.org/2000/svg" width="650" height="1000" viewBox="0 0 325 500">
  <defs>${gradient('ground', ['#ffd467', '#f4a62a'], 0.4)}</defs>
  <rect width="325" height="500" fill="url(#ground)"/>
  ${dishAt(26, 18, 120, 'noodles')}${dishAt(304, 34, 104, 'dumplings')}
  ${dishAt(42, 474, 132, 'rice')}${dishAt(286, 470, 140, 'jiaozi')}${chopsticks(150, 452, 120, 62)}
</svg>`

/**
 * The language is part of the banner's path, so there is a route for each and no header is read.
 */
export const pictures = new Hono()
  .get('/resource/Poster.jpg', (c) => drawing(c, posterGround()))
  .get('/resource/local/shop/shop-banner-year_en.png', (c) =>
    drawing(c, advertPicture('banner', 'reunion', 'New Year dinners', 'Order ahead for the family')),
  )
  .get('/resource/local/shop/shop-banner-year_zh-CN.png', (c) =>
    drawing(c, advertPicture('banner', 'reunion', '年夜饭', '提前预订，全家团圆')),
  )
