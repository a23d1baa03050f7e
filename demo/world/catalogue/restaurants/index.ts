import type { RestaurantRow } from '../restaurant.ts'
import { abroad } from './abroad.ts'
import { cantonese } from './cantonese.ts'
import { cloudHill } from './cloudHill.ts'
import { everyday } from './everyday.ts'
import { fire } from './fire.ts'
import { hundredFlavours } from './hundredFlavours.ts'
import { islandwide } from './islandwide.ts'
import { lateNight } from './lateNight.ts'
import { malaysia } from './malaysia.ts'
import { morning } from './morning.ts'
import { teaTime } from './teaTime.ts'

export const rows: RestaurantRow[] = [
  cloudHill, ...cantonese, ...morning, ...fire, ...everyday, ...teaTime, ...lateNight, ...islandwide, hundredFlavours,
  ...malaysia, ...abroad,
]
