import { slug } from '../menu.ts'
import { textOf } from '../textOf.ts'
import { forFeasts } from './feasts.ts'
import { longAisle } from './longAisle.ts'
import { inMalaysia } from './malaysia.ts'
import { inSingapore } from './singapore.ts'

export const mallRows = [...inSingapore, ...forFeasts, longAisle, ...inMalaysia]

// Of goods with the same name, those of the first shop count.
const labels = new Map(
  mallRows.toReversed().flatMap(({ menu }) =>
    Object.values(menu)
      .flat()
      .map(([name]) => textOf(name))
      .map(({ en, zh }) => [slug(en), zh]),
  ),
)

/** The label of goods, by their name in a picture's path. */
export const labelOf = (name: string) => labels.get(name) ?? name
