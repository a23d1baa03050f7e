/*
 * Gathers the restaurants of the sibling modules into one flat list, in a fixed order.
 */
import type { RestaurantRow } from '../restaurant.ts'
import { cantonese } from './cantonese.ts'
import { cloudHill } from './cloudHill.ts'
import { everyday } from './everyday.ts'
import { fire } from './fire.ts'
import { glassLantern } from './glassLantern.ts'
import { hundredFlavours } from './hundredFlavours.ts'
import { lateNight } from './lateNight.ts'
import { malaysia } from './malaysia.ts'
import { morning } from './morning.ts'
import { neighbourhoods } from './neighbourhoods.ts'
import { teaTime } from './teaTime.ts'
import { vietnam } from './vietnam.ts'

/**
 * Groups are arrays and must be spread; cloudHill, hundredFlavours and glassLantern are single
 * rows and go in as they are.
 */
export const rows: RestaurantRow[] = [
  cloudHill,
  ...cantonese,
  ...morning,
  ...fire,
  ...everyday,
  ...teaTime,
  ...lateNight,
  ...neighbourhoods,
  hundredFlavours,
  ...malaysia,
  ...vietnam,
  glassLantern,
]
