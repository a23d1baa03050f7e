import type { Subsystem } from '../server/subsystem.ts'
import { pictures } from './pictures.ts'
import { services } from './services.ts'

export const restaurant: Subsystem = { services, pictures }
