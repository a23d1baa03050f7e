/*
 * Answers picture addresses with pictures made on request from the parts of the path alone.
 * `photo` and `photoWithWords` are given a function that makes the picture, while `drawing` is
 * given the finished one. Most food routes pass the kind through `foodKind` first, so that the
 * painters can look it up without checking.
 */
import { Hono } from 'hono'
import { drawing, photo, photoWithWords } from '../server/pictures.ts'
import { labelOf } from './catalogue/mall/index.ts'
import { tile } from './map/tile.ts'
import { dishPicture, foodKind, iconPicture } from './pictures/dish.ts'
import { feastPicture } from './pictures/feast.ts'
import { goodsPicture } from './pictures/goods/index.ts'
import { logoPicture, storefrontPicture } from './pictures/restaurant.ts'
import { photoPicture, tablePicture } from './pictures/table.ts'

/** The catalogue's pictures. The same name always has the same picture. */
export const pictures = new Hono()
  .get('/dish/:kind/:name', (c) => photo(c, () => dishPicture(c.req.param('name'), foodKind(c.req.param('kind')))))
  .get('/feast/:first/:second/:third/:name', (c) => {
    // Each of the three kinds is checked on its own, so one unknown kind becomes noodles and the
    // other two stay.
    const { first, second, third, name } = c.req.param()
    return photo(c, () => feastPicture(name, [foodKind(first), foodKind(second), foodKind(third)]), 640)
  })
  .get('/icon/:kind/:name', (c) => drawing(c, iconPicture(c.req.param('name'), foodKind(c.req.param('kind')))))
  .get('/table/:kind/:name', (c) => photo(c, () => tablePicture(c.req.param('name'), foodKind(c.req.param('kind')))))
  .get('/photo/:kind/:name', (c) => photo(c, () => photoPicture(c.req.param('name'), foodKind(c.req.param('kind')))))
  .get('/goods/:kind/:name', (c) =>
    photoWithWords(c, () => goodsPicture(c.req.param('kind'), labelOf(c.req.param('name')))),
  )
  .get('/logo/:name', (c) => drawing(c, logoPicture(c.req.param('name'))))
  .get('/storefront/:name', (c) => drawing(c, storefrontPicture(c.req.param('name'))))
  .get('/map/:zoom{[0-9]+}/:column{[0-9]+}/:row{[0-9]+\\.svg}', (c) => {
    // The pattern lets the row keep its ending, as in "8133.svg". `parseInt` stops at the dot,
    // where `Number` would give NaN.
    const { zoom, column, row } = c.req.param()
    return drawing(c, tile(Number(zoom), Number(column), Number.parseInt(row, 10)))
  })
