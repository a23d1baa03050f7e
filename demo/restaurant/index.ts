import { Hono } from 'hono'
import type { Subsystem } from '../server/subsystem.ts'
import { createFavourites } from './favourites.ts'
import { pictures } from './pictures.ts'
import { searchServices } from './search/services.ts'
import { createSearchWords } from './search/words.ts'
import { services } from './services.ts'

declare module '../world/world.ts' {
  interface World {
    favourites: ReturnType<typeof createFavourites>
    searchWords: ReturnType<typeof createSearchWords>
  }
}

export const restaurant: Subsystem = {
  begin(world) {
    world.favourites = createFavourites()
    world.searchWords = createSearchWords()
  },
  services: (world) => new Hono().route('/', services(world)).route('/', searchServices(world)),
  pictures,
}
