/*
 * Draws the help centre's pictures as SVG when they are asked for, although their addresses end in
 * `.png`. The mascot has a route of its own and a fixed drawing. Any other name goes through the
 * table of signs to `signPicture`, and both routes answer through `drawing`. Hono tries routes in
 * the order in which they were added, so the mascot's route has to stay before the one with
 * `:name`, which would match its address too.
 */
import { Hono } from 'hono'
import { type Sign, signPicture } from '../../home/pictures/service.ts'
import { drawing } from '../../server/pictures.ts'
import { drawingOf, line } from '../../world/pictures/svg.ts'

/**
 * Each key is the last part of a picture's address after decoding, so `issue_order%20problem.png`
 * finds the key with the space. A value holds two colours and the path of the symbol. The
 * coordinates stay between 4 and 20, and a new symbol needs the same scale to look as large as the
 * others.
 */
const signs: Record<string, Sign> = {
  'issue_cost.png': [
    ['#ffc94f', '#f09a12'],
    'M12 5a7 7 0 100 14 7 7 0 000 -14zM14.2 9.8q-.8 -1 -2.2 -1 -2 0 -2 1.5t2 1.7 2 1.7 -2 1.5q-1.4 0 -2.2 -1M12 7.6v8.8',
  ],
  'issue_order.png': [
    ['#6fbf8b', '#34885a'],
    'M4.5 11.5h15a7.5 7.5 0 01-15 0zM9 8.5q-1 -1.3 0 -3M12 8.5q-1 -1.3 0 -3M15 8.5q-1 -1.3 0 -3',
  ],
  'issue_platform.png': [
    ['#7ba3d9', '#4572b0'],
    'M8.5 4.5h7a1 1 0 011 1v13a1 1 0 01-1 1h-7a1 1 0 01-1 -1v-13a1 1 0 011 -1zM11 17h2',
  ],
  'issue_order problem.png': [
    ['#ff7d5c', '#e5402b'],
    'M7 5h10v14l-2.5 -1.6L12 19l-2.5 -1.6L7 19zM12 8.5v3.5M12 14.6v.1',
  ],
  'issue_question_a.png': [['#ffb34f', '#ee7a1c'], 'M9 9.4a3 3 0 115 2.2c-1.2 1 -2 1.4 -2 2.9M12 17.6v.1'],
  'issue_answer_a.png': [['#6fbf8b', '#34885a'], 'M7 12.5l3.5 3.5L17 8.8'],
  'issue_question_b.png': [['#a394dd', '#7461b8'], 'M6.5 8h.01M10 8h7.5M6.5 12h.01M10 12h7.5M6.5 16h.01M10 16h7.5'],
}

/** A steamed bun that listens. */
const mascot = () => `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="400" viewBox="0 0 200 200">
  <ellipse cx="100" cy="184" rx="70" ry="8" fill="#231f17" opacity=".12"/>
  <path d="M100 34c14 10 30 14 46 34c18 22 28 50 24 78c-2 22 -22 34 -70 34s-68 -12 -70 -34c-4 -28 6 -56 24 -78
    c16 -20 32 -24 46 -34z" fill="#fffaf0" stroke="#ecdcc0" stroke-width="3"/>
  ${line('M100 38q-2 18 -20 30M100 38q2 18 20 30M100 38q-12 14 -40 28M100 38q12 14 40 28M100 40v30', '#e5d1ad', 4)}
  <circle cx="100" cy="36" r="8" fill="#e5482d"/>
  <ellipse cx="62" cy="136" rx="12" ry="8" fill="#ffb7a3"/><ellipse cx="138" cy="136" rx="12" ry="8" fill="#ffb7a3"/>
  ${line('M78 116v7M122 116v7', '#231f17', 9)}${line('M88 136q12 13 24 0', '#231f17', 5)}
  ${line('M29 112C30 28 170 28 171 112', '#3a3022', 8)}
  <rect x="16" y="100" width="24" height="40" rx="11" fill="#ffc233"/>
  <rect x="160" y="100" width="24" height="40" rx="11" fill="#ffc233"/>
  ${line('M172 140q-4 24 -42 22', '#3a3022', 5)}<circle cx="128" cy="162" r="7" fill="#3a3022"/>
</svg>`

/** The pictures of the help centre. */
export const helpPictures = new Hono()
  .get('/helpcenter/issue_mascot.png', (c) => drawing(c, mascot()))
  .get('/helpcenter/:name', (c) => {
    const sign = drawingOf(signs, c.req.param('name'))
    // `signPicture` runs only if the lookup found a sign. Otherwise `drawing` receives the empty
    // result and decides on the answer.
    return drawing(c, sign && signPicture(sign))
  })
