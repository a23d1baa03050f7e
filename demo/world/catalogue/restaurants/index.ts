import type { RestaurantRow } from '../restaurant.ts'
import { abroad } from './abroad.ts'
import { cantonese } from './cantonese.ts'
import { cloudHill } from './cloudHill.ts'
import { everyday } from './everyday.ts'
import { fire } from './fire.ts'
import { hundredFlavours } from './hundredFlavours.ts'
import { morning } from './morning.ts'

export const rows: RestaurantRow[] = [
  cloudHill, ...cantonese, ...morning, ...fire, ...everyday, hundredFlavours, ...abroad,
]
