import type { Subsystem } from '../server/subsystem.ts'
import { createCatalogue } from './catalogue/catalogue.ts'
import { levers } from './levers.ts'
import { pictures } from './pictures.ts'
import { countrySettings } from './settings.ts'

declare module './world.ts' {
  interface World {
    countries: ReturnType<typeof countrySettings>
    catalogue: ReturnType<typeof createCatalogue>
  }
}

/** The made-up city that all the others share. */
export const city: Subsystem = {
  begin(world) {
    world.countries = countrySettings()
    world.catalogue = createCatalogue(world.countries)
  },
  pictures,
  levers,
}
