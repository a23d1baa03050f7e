/*
 * Draws the banners, section icons and shared cards of the campaign hubs as SVG text. The two
 * banners hand their colours, props and words to banner, which stacks them. Icons are looked up by
 * name, and an unknown name gives no picture. The shared cards repeat the colours of the banners
 * but carry no words, so they need no language.
 */
import type { Language } from '../../server/language.ts'
import { plate } from '../../world/pictures/dish.ts'
import { branch, clouds, dishAt, packet } from '../../world/pictures/props.ts'
import { at, drawingOf, gradient, line } from '../../world/pictures/svg.ts'
import { font } from '../../world/pictures/text.ts'
import { dumplingClock } from './saleTitles.ts'

/**
 * What comes later in the string is painted on top: ground, scene, then words. The words go in as
 * they are, so an & or < in them has to be written as an entity.
 */
const banner = (ground: readonly [string, string], scene: string, [title, text]: readonly [string, string]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 375 220" font-family="${font}">
    <defs>${gradient('ground', ground, 0.3)}</defs><rect width="375" height="220" fill="url(#ground)"/>${scene}
    <g fill="#fff"><text x="16" y="158" font-size="28" font-weight="700" letter-spacing="-.4">${title}</text>
    <text x="16" y="182" font-size="13" opacity=".92">${text}</text></g></svg>`

/** Heads the current hub: the crabs of autumn. */
export const autumnBanner = (language: Language) =>
  banner(
    ['#c96a1b', '#8a2c14'],
    clouds(
      [
        [60, 84, 0.5],
        [150, 116, 0.36],
      ],
      '#f3b36a',
    )
      + dishAt(290, 112, 210, 'crab')
      + dishAt(190, 34, 74, 'plum'),
    {
      en: ['Crab season', 'Flash sales, deals and vouchers'],
      zh: ['秋风起，蟹脚痒', '秒杀、满减、代金券，一次吃够'],
    }[language] as [string, string],
  )

/**
 * A chopstick is three strokes: a dark shadow 5 to the right and 4 down, the stick, and a gold end
 * over its first 12 units, which must come last to be seen. Sticks at 22 and 46, then 92 and 116,
 * make the two elevens; the peppercorn at 69 lies midway between 46 and 92.
 */
const stick = (x: number) =>
  line(`M${x + 5} 58v56`, '#5a0f08', 9) + line(`M${x} 54v56`, '#fff6de', 9) + line(`M${x} 54v12`, '#ffc233', 9)

/** Heads the hub of 11 November, whose date is laid with chopsticks and a peppercorn. */
export const doubleElevenBanner = (language: Language) =>
  banner(
    ['#d8412a', '#8f1a1a'],
    [22, 46, 92, 116].map(stick).join('')
      + '<circle cx="69" cy="108" r="6" fill="#ffc233"/>'
      + dishAt(292, 118, 190, 'hotpot')
      + dishAt(196, 66, 70, 'slices')
      + dishAt(206, 176, 62, 'greens'),
    { en: ['Food Feast', 'The feast of the eleventh'], zh: ['双11中餐节', '超级“食”惠'] }[language] as [string, string],
  )

/**
 * The arcs bite a half circle of radius 16 out of both sides. In "000 32" the first two zeros are
 * the arc's flags and the third is its step across. The dashes are put in by replacing the "/>" of
 * what line returns; if that ended otherwise, the tear line would be solid.
 */
const ticket =
  '<path d="M20 58h160v26a16 16 0 000 32v26h-160v-26a16 16 0 000 -32z" fill="#f4ae00"/>'
  + line('M122 70v60', '#fff6de', 5).replace('/>', ' stroke-dasharray="1 14"/>')
  + line('M48 88h44M48 112h28', '#fff', 10)

/**
 * Functions, so that an icon is drawn when it is asked for and not on loading. The keys are the
 * names in the paths: voucher-icon.png finds voucher.
 */
const icons = {
  sales: dumplingClock,
  firstOrder: () => packet(100, 104, -8, 1.9),
  reachAmountDeduct: () => plate('deduct', 'broth'),
  voucher: () => ticket,
  reachAmountDiscount: () => plate('discount', 'jiaozi'),
}

/** The picture of a section, 44 by 44. */
export function hubIcon(name: string) {
  const draw = drawingOf(icons, name)
  // An unknown name passes through && as undefined. The drawing uses 200 units and sets no width
  // or height, so the page decides its size.
  return draw && `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200">${draw()}</svg>`
}

/** For shared cards. */
export const sharedHub = (which: 'crabs' | 'doubleEleven') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 250 200">
    <defs>${gradient('ground', which === 'crabs' ? ['#c96a1b', '#8a2c14'] : ['#d8412a', '#8f1a1a'], 0.3)}</defs>
    <rect width="250" height="200" fill="url(#ground)"/>${branch(-40, 190, 0.7, -20)}
    ${at(35, 10, 180, plate(which, which === 'crabs' ? 'crab' : 'hotpot'))}</svg>`
