/*
 * Draws the red wall, lanterns, title and laden table at the top of a campaign's shop. Only the
 * words and the size of the title depend on the language; the goods are the same in both.
 */
import type { Language } from '../../server/language.ts'
import { goodsLight, type Ware } from '../../world/pictures/goods/index.ts'
import { glow, lantern } from '../../world/pictures/props.ts'
import { gradient, repeat } from '../../world/pictures/svg.ts'
import { font } from '../../world/pictures/text.ts'
import { standing } from './standing.ts'

/**
 * Painted in this order, later ones in front: the mandarins cover the bottle from 86 to 114, and
 * the mooncakes cover the tin from 262 to 296.
 */
const table: [Ware, left: number, width: number][] = [
  [{ kind: 'bottle', name: '桂花酿' }, 22, 92],
  [{ kind: 'tin', name: '茉莉' }, 262, 92],
  [{ kind: 'mandarins', name: '蜜柑' }, 86, 108],
  [{ kind: 'mooncakes', name: '月饼' }, 178, 118],
]

const texts = {
  en: ['The Festival Shelf', 'Everything the aunties will ask for'],
  zh: ['年货大集', '七大姑八大姨点名要的，都在这里'],
}

/** What stands at the top of a campaign's shop, 375 × 300. */
export function festivalPicture(language: Language) {
  const [title, text] = texts[language]
  // The Chinese title has four characters, so it has room for 42 where the English one gets 30.
  // Goods stand at 268, the lower edge of the table's bright strip, and are painted after the
  // table so that it doesn't hide their feet.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 375 300">
    <defs>${goodsLight}${glow}${gradient('wall', ['#a51f14', '#d93a22'])}</defs>
    <rect width="375" height="300" fill="url(#wall)"/>
    <circle cx="188" cy="196" r="132" fill="#ffc233" opacity=".16"/><circle cx="188" cy="196" r="96" fill="#ffc233" opacity=".16"/>
    ${lantern(42, 62, 62)}${lantern(333, 62, 62)}${lantern(104, 26, 44)}${lantern(271, 26, 44)}
    <g fill="#ffe9b8" text-anchor="middle" font-family="${font}">
      <text x="188" y="112" font-size="${language === 'zh' ? 42 : 30}" font-weight="800">${title}</text>
      <text x="188" y="136" font-size="13">${text}</text>
    </g>
    <path d="M0 262h375v38H0z" fill="#7a1a10"/><path d="M0 262h375v6H0z" fill="#ffc233"/>
    ${repeat(table.length, (i) => standing(table[i]![0], table[i]![1], 268, table[i]![2]))}
  </svg>`
}
