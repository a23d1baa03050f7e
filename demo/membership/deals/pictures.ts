/*
 * Draws the pictures that belong to no single deal: the programme's name as a logo, and a set
 * table that stands in where a deal or voucher has no picture.
 */
import { Hono } from 'hono'
import { drawing } from '../../server/pictures.ts'
import { tablePicture } from '../../world/pictures/table.ts'
import { font } from '../../world/pictures/text.ts'

/** The name of the programme, for dark grounds. */
const logo = `<svg xmlns="http://www.w3.org/2000/svg" width="190" height="40" viewBox="0 0 190 40">
  <g fill="none" stroke="#cfa660" stroke-width="1.6"><circle cx="20" cy="20" r="17"/><circle cx="20" cy="20" r="12" opacity=".6"/></g>
  <path d="M19 31L11 7l3 -1 7 25zM21 31l8 -24 -3 -1 -7 25z" fill="#f0d9a4"/>
  <text x="48" y="27" font-family="${font}" font-size="20" font-weight="650" letter-spacing="-.2" fill="#f7e6bf">Beyond Vorlo</text>
</svg>`

/**
 * The paths end in .png although the logo is SVG markup, so the ending tells nothing about the
 * format.
 */
export const dealPictures = new Hono()
  .get('/resource/user-vip/beyond_with_title.png', (c) => drawing(c, logo))
  // For deals and vouchers without a picture of their own.
  .on('GET', ['/deals/redazav-default.png', '/resource/user-vip/card-default.png'], (c) =>
    drawing(c, tablePicture('Any table', 'tea')),
  )
