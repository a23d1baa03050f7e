import { chineseOf } from '../../../server/language.ts'
import { slug } from '../menu.ts'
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
      .map(([name]) => [slug(name), chineseOf(name)]),
  ),
)

/** The label of goods, by their name in a picture's path. */
export const labelOf = (name: string) => labels.get(name) ?? name
