/*
 * Draws the picture that heads a campaign's list. A table gives each campaign its colours, a
 * function for its scene and, except for the reunion, its words in each language. listHead finds
 * the entry and stacks ground, scene and words in that order, so the words stay readable above the
 * scene. written sets the words and gives up the smaller text when the title needs more than one
 * line.
 */
import { reunionTable } from '../../home/pictures/reunionTable.ts'
import { sceneOf } from '../../home/pictures/scenes.ts'
import type { Language } from '../../server/language.ts'
import { glow, lantern } from '../../world/pictures/props.ts'
import { at, gradient } from '../../world/pictures/svg.ts'
import { balancedLinesOf, font, tspans } from '../../world/pictures/text.ts'

/**
 * Keyed by Language, so a head with words but without one of the languages is a type error.
 */
type Words = Record<Language, readonly [title: string, text: string]>

interface Head {
  /** A picture that all languages share has none. */
  words?: Words
  /**
   * The two colours of the gradient behind the scene.
   */
  ground: readonly [string, string]
  /**
   * Called for each picture, after the ground is laid.
   */
  draw: () => string
}

/**
 * The table is 420 wide in a picture of 375 and starts at -22, so it runs off both sides by about
 * the same.
 */
const drawDinner = () => glow + lantern(322, 92, 48) + lantern(286, 66, 28) + at(-22, 138, 420, reunionTable())
/** Without words on the left, there is room for lanterns on both sides. */
const drawReunion = () => lantern(54, 92, 48) + lantern(92, 66, 28) + drawDinner()

/**
 * Returns a function, so the scene is looked up when a head is drawn and not while the table is
 * built.
 */
const bigScene = (name: string) => () => at(78, 118, 290, sceneOf(name).draw())

/** What stands above the restaurants of a campaign. The title leaves room for the bar. */
const heads: Record<'dinner' | 'reunion' | 'payment' | 'islandwide' | 'spring', Head> = {
  dinner: {
    words: { en: ['Everybody home by seven', 'Reunion dinners'], zh: ['七点前，都到家', '新春好味年夜饭'] },
    ground: ['#c62c18', '#8a150c'],
    draw: drawDinner,
  },
  reunion: { ground: ['#c62c18', '#8a150c'], draw: drawReunion },
  payment: {
    words: { en: ['Scan, pay, eat', 'S$5 off from S$50'], zh: ['扫一扫，吃饱饱', '满S$50立减S$5'] },
    ground: ['#37704a', '#285637'],
    draw: bigScene('friends'),
  },
  islandwide: {
    words: { en: ['From shore to shore', 'Delivery from S$0'], zh: ['从东岸到西岸', '全岛最低S$0送'] },
    ground: ['#2f6d86', '#235468'],
    draw: bigScene('rider'),
  },
  spring: {
    words: { en: ['Spring is on the table', 'Less for delivery'], zh: ['春天上桌了', '运费满减专区'] },
    ground: ['#b8321b', '#8f2112'],
    draw: bigScene('steamboat'),
  },
}

function written([title, text]: Words[Language]) {
  // Lines may be 240 wide at size 28, out of the picture's 375.
  const lines = balancedLinesOf(title, 28, 240)
  // Title lines start at 80 and are 32 apart, so a second one would stand at 112 and run into the
  // text at 104. That is why the text appears under a single line only.
  return `<g fill="#fff" font-family="${font}"><text font-size="28" font-weight="700" letter-spacing="-.4">
      ${tspans(lines, 16, 80, 32)}</text>
      ${lines.length === 1 ? `<text x="16" y="104" font-size="14" opacity=".92">${text}</text>` : ''}</g>`
}

export function listHead(name: keyof typeof heads, language: Language) {
  const { draw, ground, words } = heads[name]
  // With slice, the picture fills its frame and is cropped evenly around the middle when the
  // proportions differ, so what stands at the edges may be lost.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 375 330" preserveAspectRatio="xMidYMid slice">
    <defs>${gradient('ground', ground, 0.3)}</defs><rect width="375" height="330" fill="url(#ground)"/>${draw()}
    ${words ? written(words[language]) : ''}</svg>`
}
