import type { Subsystem } from '../server/subsystem.ts'
import { services } from './services.ts'

/** The mall's shops. Their goods are ordered like dishes: see `checkout/`. */
export const mall: Subsystem = { services }
