// Makes simmering.mp4, a banner that moves, with ffmpeg: npx tsx demo/home/pictures/videos/simmering.ts
import { join } from 'node:path'
import { makeFilm, progress } from '../../../world/pictures/film.ts'
import { dishAt } from '../../../world/pictures/props.ts'
import { randomFrom } from '../../../world/pictures/random.ts'
import { at, repeat } from '../../../world/pictures/svg.ts'
import { font } from '../../../world/pictures/text.ts'

/**
 * The generator starts from the same seed in every frame, so a bubble keeps its place and only
 * time changes it. The calls must therefore not depend on time, neither in number nor in order.
 */
const bubbles = (time: number) => {
  const { next, within } = randomFrom('simmering')
  return repeat(26, () => {
    const { x, y } = within(52)
    const grown = progress(time, next(), 3)
    const radius = (3 + next() * 7) * grown
    // The fourth power delays the fading: half grown, a bubble still has an opacity of 0.84, and
    // fully grown it has 0, so it vanishes before it starts again.
    const opacity = 0.9 - grown ** 4 * 0.9
    return `<circle cx="${x}" cy="${y}" r="${radius}" fill="#ffe9b0" stroke="#d9a038" opacity="${opacity}"/>`
  })
}

const steam = (time: number) => {
  const { next } = randomFrom('steam')
  return repeat(9, () => {
    const [x, start, lean] = [215 + next() * 100, next(), next() * 40 - 30]
    const risen = progress(time, start, 1)
    // Half a sine wave: nothing at both ends and 0.42 halfway, which hides the jump from the top
    // back to the start.
    const opacity = Math.sin(risen * Math.PI) * 0.42
    return `<ellipse cx="${x + lean * risen}" cy="${112 - risen * 120}" rx="${7 + risen * 13}" ry="${14 + risen * 12}"
      opacity="${opacity}"/>`
  })
}

/**
 * The bubbles lie over the soup because both share a centre: 176 + 86 = 262 and -28 + 86 = 58. The
 * embers swell twice while time goes from 0 to 1 and end as they began.
 */
const frame = (time: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="686" height="224" viewBox="0 0 343 112">
    <defs>
      <filter id="soft" filterUnits="userSpaceOnUse" width="343" height="112">
        <feGaussianBlur stdDeviation="6"/></filter>
      <radialGradient id="embers"><stop offset=".6" stop-color="#ff7a2a"/>
        <stop offset="1" stop-color="#ff7a2a" stop-opacity="0"/></radialGradient>
    </defs>
    <rect width="343" height="112" fill="#4f2a14"/>
    <circle cx="262" cy="58" r="108" fill="url(#embers)" opacity="${0.5 + Math.sin(time * Math.PI * 4) * 0.12}"/>
    ${dishAt(262, 58, 172, 'broth')}
    ${at(176, -28, 172, bubbles(time))}
    <g filter="url(#soft)" fill="#fff">${steam(time)}</g>
    <g fill="#fff" font-family="${font.replaceAll("'", '')}">
      <text x="18" y="52" font-size="19" font-weight="700" letter-spacing="-.2">Slow Fire Soups</text>
      <text x="18" y="75" font-size="14" opacity=".9">慢火炖汤</text>
    </g>
  </svg>`

// Runs as soon as the module is loaded, so importing it makes the film, too.
await makeFilm(join(import.meta.dirname, 'simmering.mp4'), frame)
