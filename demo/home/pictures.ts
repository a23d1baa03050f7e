/*
 * Serves the pictures and the video of the home tab by path. Some paths carry the words or size to
 * draw, while others are fixed file names that map to set arguments of the same picture functions.
 * Drawn pictures go through drawing, and those handed over as a function to call go through photo.
 */
import { join } from 'node:path'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { drawing, forADay, photo } from '../server/pictures.ts'
import { fullAddress } from '../server/request.ts'
import { dishPicture } from '../world/pictures/dish.ts'
import { advertPicture } from './pictures/advert.ts'
import { groupCodePicture } from './pictures/groupCode.ts'
import { headingPicture, invitePicture, stickerPicture } from './pictures/labels.ts'
import { noticePicture } from './pictures/notice.ts'
import { posterPicture } from './pictures/poster.ts'
import { servicePicture } from './pictures/service.ts'
import { invitationPicture, welcomeGiftPicture } from './pictures/welcome.ts'

export const pictures = new Hono()
  .get('/service/:kind', (c) => drawing(c, servicePicture(c.req.param('kind'))))
  .get('/label/:text', (c) => drawing(c, headingPicture(c.req.param('text'))))
  .get('/advert/:kind/:scene/:title', (c) => {
    // The title is part of the path and so required. The text comes from the query and is empty if
    // left out.
    const { kind, scene, title } = c.req.param()
    return drawing(c, advertPicture(kind, scene, title, c.req.query('text') ?? ''))
  })
  .get('/poster/:look/:width{[0-9]+}/:height{[0-9]+}/:title', (c) => {
    // The route matches only digits for width and height, so Number cannot give NaN here. A path
    // with other signs in those places does not match this route.
    const { look, width, height, title } = c.req.param()
    return drawing(c, posterPicture(look, title, c.req.query('text') ?? '', Number(width), Number(height)))
  })
  .get(
    '/videos/simmering.mp4',
    async (c, next) => {
      // serveStatic below makes the response, so the header is set after next has returned, on the
      // response that is then there.
      await next()
      c.header('cache-control', forADay)
    },
    serveStatic({ root: join(import.meta.dirname, 'pictures/videos'), path: 'simmering.mp4' }),
  )
  .get('/group/:name', (c) => {
    // The name picks the picture and also goes into the link given to it, so /group/visa leads to
    // the contact page with group=visa, the same as code.png below.
    const { name } = c.req.param()
    return photo(c, () => groupCodePicture(name, fullAddress(c, `/policy/contact.html?group=${name}`)))
  })
  .get('/kol/culinary_en.png', (c) => drawing(c, stickerPicture('Fan rewards')))
  .get('/kol/culinary_zh-CN.png', (c) => drawing(c, stickerPicture('粉丝福利')))
  .get('/ad/adbanner/Group_new_banner.png', (c) =>
    drawing(c, advertPicture('banner', 'packets', '新客立减', 'Your first order costs less')),
  )
  .get('/images/recommend/:name{share_(sg|my)_(en|zh-CN)\\.png}', (c) =>
    photo(c, () => dishPicture(c.req.param('name'), 'broth')),
  )
  .get('/resource/local/code.png', (c) =>
    photo(c, () => groupCodePicture('visa', fullAddress(c, '/policy/contact.html?group=visa'))),
  )
  .get('/resource/local/notice.png', (c) => drawing(c, noticePicture()))
  .get('/resource/InvitefriendsIndex.png', (c) => drawing(c, invitePicture('邀请')))
  .get('/resource/InvitefriendsIndexEn.png', (c) => drawing(c, invitePicture('Invite')))
  .get('/resource/users/newUserWindow20220425.png', (c) => drawing(c, invitationPicture('zh')))
  .get('/resource/users/newUserWindow20220425-en.png', (c) => drawing(c, invitationPicture('en')))
  .get('/resource/newuser/:country/zh_CN.png', (c) => drawing(c, welcomeGiftPicture(c.req.param('country'), 'zh')))
  .get('/resource/newuser/:country/en.png', (c) => drawing(c, welcomeGiftPicture(c.req.param('country'), 'en')))
