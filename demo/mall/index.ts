import type { Subsystem } from '../server/subsystem.ts'
import { services } from './services.ts'

/** The shops of the mall. What they sell is ordered as dishes are: see `checkout/`. */
export const mall: Subsystem = { services }
