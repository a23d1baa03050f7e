/*
 * Builds the SVG markup for the foodie card's page: a picture for each kind of red packet and one
 * for each step of the guide. The routes take the numbers out of the file name and look up a card
 * or a step with them. What isn't found gives no markup, and that result goes to drawing as it is.
 * The file names are made in services.ts, so both sides must agree on them.
 */
import { Hono } from 'hono'
import { drawing } from '../../server/pictures.ts'
import { dishAt, packet } from '../../world/pictures/props.ts'
import { drawingOf, gradient, line, repeat } from '../../world/pictures/svg.ts'
import { font } from '../../world/pictures/text.ts'
import { cardsOnSale } from './cards.ts'

const ink = '#231f17'

/** 60 wide, with its wheels on y = 42. */
const scooter = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size / 60})" stroke-linecap="round" stroke-linejoin="round">
    <rect x="2" y="4" width="20" height="18" rx="3" fill="#e5402b"/>
    <path d="M6 10h12" stroke="#ffc9bd" stroke-width="2.5"/>
    <path d="M4 34q1 -10 10 -10h12v10h10q1 -12 8 -14l-4 -14h-6" fill="none" stroke="${ink}" stroke-width="4"/>
    <circle cx="12" cy="36" r="6" fill="#fff" stroke="${ink}" stroke-width="4"/>
    <circle cx="46" cy="36" r="6" fill="#fff" stroke="${ink}" stroke-width="4"/>
  </g>`

/** One kind of a card's red packets: what each is worth, and how many there are. 160 × 92. */
function voucherPicture(id: number, index: number) {
  // The index is the place of the packet in the card's list, so reordering that list changes which
  // picture a file name shows.
  const card = cardsOnSale.find(({ activityId }) => activityId === id)
  const found = card?.packets[index]
  if (!card || !found) return
  // For id 4 and index 1 this gives balance 8, useWay '10' and number 3: a scooter, RM8 and ×3.
  // Amounts stay in the card's own currency here, while the wallet gets them converted.
  const [{ balance, useWay }, number] = found
  return `<svg xmlns="http://www.w3.org/2000/svg" width="160" height="92" viewBox="0 0 160 92" font-family="${font}">
    <path d="M14 0h92a6 6 0 0012 0h28a14 14 0 0114 14v64a14 14 0 01-14 14h-28a6 6 0 00-12 0H14A14 14 0 010 78V14A14 14 0 0114 0z"
      fill="#fff6de"/>
    <path d="M112 14v64" stroke="#f0d9a0" stroke-width="1.5" stroke-dasharray="3 4"/>
    ${useWay === '2' ? dishAt(34, 28, 46, 'noodles') : scooter(14, 10, 42)}
    <text x="14" y="76" font-size="24" font-weight="700" fill="${ink}"><tspan font-size="14">${card.currencySign}</tspan>${balance}</text>
    <text x="136" y="53" font-size="18" font-weight="700" text-anchor="middle" fill="#8a5a00">×${number}</text>
  </svg>`
}

const phone = (content: string) =>
  `<rect x="116" y="14" width="96" height="170" rx="14" fill="${ink}"/>
  <rect x="121" y="19" width="86" height="165" rx="10" fill="#fff"/>${content}`

/**
 * The keys are the numbers in the file names, counted from 1. The first drawing fills its card
 * with url(#gold), a gradient that stepPicture defines around it, so it can't stand alone.
 */
const steps: Record<string, string> = {
  // Red packets fly out of the card.
  1: `${packet(76, 78, -18, 0.9)}${packet(250, 62, 16, 0.9)}${packet(268, 122, 30, 0.6)}${phone(
    `<rect x="129" y="48" width="70" height="42" rx="7" fill="url(#gold)"/>${scooter(146, 56, 34)}
    ${line('M131 106h58M131 118h40', '#efebe4', 5)}<rect x="129" y="134" width="70" height="20" rx="10" fill="#ffc233"/>`,
  )}`,
  // The bill, without the delivery fee.
  2: `${dishAt(64, 108, 96, 'rice')}${phone(
    `${repeat(3, (row) => line(`M131 ${44 + row * 16}h${34 - row * 6}M184 ${44 + row * 16}h12`, '#d9d3c7', 5))}
    <rect x="127" y="92" width="74" height="26" rx="7" fill="#fdeae6"/>${scooter(131, 94, 24)}
    ${line('M168 105h26', '#c4361e', 5)}${line('M131 136h24M176 136h20', ink, 6)}`,
  )}${packet(246, 98, 12, 1)}`,
  // The rider has arrived.
  3: `<rect x="206" y="34" width="72" height="126" rx="6" fill="#e5402b"/><rect x="214" y="42" width="56" height="118" rx="3" fill="#b3220f"/>
    <circle cx="222" cy="104" r="4" fill="#ffc233"/>${line('M20 161h288', '#e4cf9a', 4)}${scooter(40, 64, 136)}`,
}

/** How a card is used, 328 × 184. */
const stepPicture = (step: string) => {
  // A step without a drawing ends here, before the frame is put around it.
  const drawn = drawingOf(steps, step)
  return (
    drawn
    && `<svg xmlns="http://www.w3.org/2000/svg" width="328" height="184" viewBox="0 0 328 184">
    <defs>${gradient('gold', ['#ffd467', '#f4ae00'], 1)}</defs><rect width="328" height="184" fill="#fff6de"/>
    ${drawn}
  </svg>`
  )
}

export const foodieCardPictures = new Hono()
  .get('/resource/monthlycard/:name{voucher-\\d+-\\d+\\.png}', (c) => {
    // The name "voucher-4-1.png" gives the numbers 4 and 1. The route's pattern lets through just
    // names with two groups of digits, so neither value can be missing.
    const [id, index] = c.req.param('name').match(/\d+/g)!.map(Number)
    return drawing(c, voucherPicture(id!, index!))
  })
  .get('/resource/monthlycard/:name{step-\\d+\\.png}', (c) =>
    drawing(c, stepPicture(c.req.param('name').replace(/\D/g, ''))),
  )
