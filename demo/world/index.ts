/*
 * Sets up the countries, catalogue and uploads on the world that other subsystems share, and hands
 * over the services, pictures and levers that go with them.
 */
import type { Subsystem } from '../server/subsystem.ts'
import { createCatalogue } from './catalogue/catalogue.ts'
import { levers } from './levers.ts'
import { pictures } from './pictures.ts'
import { countrySettings } from './settings.ts'
import { createUploads, uploadServices } from './uploads.ts'

/**
 * This only adds the fields to the type; they have no value until begin has run.
 */
declare module './world.ts' {
  interface World {
    countries: ReturnType<typeof countrySettings>
    catalogue: ReturnType<typeof createCatalogue>
    uploads: ReturnType<typeof createUploads>
  }
}

/** The made-up cities with their restaurants, which all subsystems use. */
export const city: Subsystem = {
  begin(world) {
    world.countries = countrySettings()
    // The catalogue is built from the countries, so they come first.
    world.catalogue = createCatalogue(world.countries)
    world.uploads = createUploads()
  },
  services: uploadServices,
  pictures,
  levers,
}
