/*
 * Serves the top of the tab bar and the round member entry, whose label follows the language in
 * the file name. Each entry drawing answers to two names, so both must stay in its list.
 */
import { Hono } from 'hono'
import { drawing } from '../server/pictures.ts'
import { memberEntryPicture, tabBarTopPicture } from './memberEntry.ts'

export const pictures = new Hono()
  .get('/resource/user-vip/tabbar-top.png', (c) => drawing(c, tabBarTopPicture()))
  .on('GET', ['/resource/user-vip/new-member-Tavlo-en.png', '/resource/user-vip/newCard-entry-en.png'], (c) =>
    drawing(c, memberEntryPicture('Member')))
  .on('GET', ['/resource/user-vip/new-member-Tavlo-zh-CN.png', '/resource/user-vip/newCard-entry-cn.png'], (c) =>
    drawing(c, memberEntryPicture('会员')))
  .on('GET', ['/resource/user-vip/new-member-Tavlo-vn.png', '/resource/user-vip/newCard-entry-vn.png'], (c) =>
    drawing(c, memberEntryPicture('Hội viên')))
