/*
 * Draws one frame of the tea film for a given time. Petals come right after the wall, so they fall
 * behind the table, the tin and the pot; the steam comes last and lies over everything. The pot
 * rocks by 2 degrees around 28, and the stream sways six times, while the time runs from 0 to 1.
 * Both are then back where they began, so the film can repeat without a jump.
 */
import { progress } from '../../../world/pictures/film.ts'
import { goodsLight } from '../../../world/pictures/goods/index.ts'
import { ball, solid } from '../../../world/pictures/goods/strokes.ts'
import { randomFrom } from '../../../world/pictures/random.ts'
import { gradient, line, repeat } from '../../../world/pictures/svg.ts'
import { standing } from '../standing.ts'

const steam = (time: number) => {
  // Begun anew with the same word for each frame, so a puff keeps its place, start and lean from
  // frame to frame. Without that the steam would flicker.
  const { next } = randomFrom('steam')
  return repeat(8, () => {
    // The order of the calls to `next` decides which number goes where, so another call in between
    // changes all the puffs after it.
    const [x, start, lean] = [118 + next() * 60, next(), next() * 40 - 20]
    // A puff climbs from 430 to 240 while it grows. Its opacity is 0 at both ends and 0.3 halfway,
    // which hides the moment it starts again.
    const risen = progress(time, start, 1)
    return `<ellipse cx="${x + lean * risen}" cy="${430 - risen * 190}" rx="${10 + risen * 16}" ry="${20 + risen * 18}"
      opacity="${Math.sin(risen * Math.PI) * 0.3}"/>`
  })
}

const petals = (time: number) => {
  const { next } = randomFrom('osmanthus')
  return repeat(16, () => {
    const [x, start, sway] = [next() * 360, next(), 10 + next() * 20]
    // A petal goes from -20 to 660, outside the 640 of the picture at both ends, so its return to
    // the top isn't seen.
    const fallen = progress(time, start, 1)
    // Two full swings in one fall, back at `x` when it ends.
    const left = x + Math.sin(fallen * Math.PI * 4) * sway
    return `<circle cx="${left}" cy="${fallen * 680 - 20}" r="${3 + next() * 3}" fill="#ffc233" opacity=".85"/>`
  })
}

/** A picture of the film about tea, 360 × 640: it is poured while osmanthus falls. */
export const teaAt = (time: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="540" height="960" viewBox="0 0 360 640">
    <defs>${goodsLight}${gradient('wall', ['#1f5140', '#3d7f69'])}
      <filter id="soft" filterUnits="userSpaceOnUse" width="360" height="640"><feGaussianBlur stdDeviation="8"/></filter></defs>
    <rect width="360" height="640" fill="url(#wall)"/><circle cx="180" cy="300" r="190" fill="#fff6de" opacity=".1"/>
    ${petals(time)}
    <path d="M0 520h360v120H0z" fill="#b98150"/><path d="M0 520h360v8H0z" fill="#d9b07c"/>
    ${standing({ kind: 'tin', name: '乌龙' }, 190, 545, 170)}
    <g transform="translate(149 246) scale(.8) translate(-181 -250) rotate(${28 + Math.sin(time * Math.PI * 2) * 2} 96 250)">
      ${line('M44 222q-44 -14 -40 26t44 30', '#7a3b20', 12)}${line('M140 262q26 -6 34 -50', '#a5552f', 17)}
      ${ball(92, 250, 62, 50, '#a5552f')}${solid('M54 211q38 -30 76 0q-38 10 -76 0z', '#8a4524')}
      <circle cx="92" cy="192" r="9" fill="#7a3b20"/>
    </g>
    ${line(`M150 250q${2 + Math.sin(time * Math.PI * 12)} 90 0 224`, '#d9a05a', 6)}
    ${solid('M96 474h106q-4 58 -36 62h-34q-32 -4 -36 -62z', '#fffdf9')}
    <ellipse cx="149" cy="474" rx="53" ry="12" fill="#efe6d8"/><ellipse cx="149" cy="475" rx="46" ry="9" fill="#c9822b"/>
    <ellipse cx="149" cy="475" rx="${10 + 30 * progress(time, 0, 5)}" ry="${2 + 6 * progress(time, 0, 5)}" fill="none"
      stroke="#f0c27a" stroke-width="1.5" opacity="${1 - progress(time, 0, 5)}"/>
    <g filter="url(#soft)" fill="#fff">${steam(time)}</g>
  </svg>`
