import { Hono } from 'hono'
import { drawing } from '../../server/pictures.ts'
import { medalPicture } from '../pictures/medal.ts'

/** The signs of members and of the highest level. */
export const pictures = new Hono()
  .get('/resource/vip-logo.png', (c) => drawing(c, medalPicture(3)))
  .on('GET', ['/resource/icon-vip.png', '/resource/vip-1.png'], (c) => drawing(c, medalPicture(4)))
