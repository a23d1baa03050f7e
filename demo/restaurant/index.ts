/*
 * Joins the restaurant part to the demo server: its state, its endpoints and its pictures. The
 * state lives on the shared world, so begin has to fill it before a request reads it.
 */
import { Hono } from 'hono'
import type { Subsystem } from '../server/subsystem.ts'
import { createFavourites } from './favourites.ts'
import { pictures } from './pictures.ts'
import { createReviews } from './reviews.ts'
import { searchServices } from './search/services.ts'
import { createSearchWords } from './search/words.ts'
import { services } from './services.ts'

/**
 * Adds these fields to World for the compiler only; they have no value until begin has run.
 */
declare module '../world/world.ts' {
  interface World {
    favourites: ReturnType<typeof createFavourites>
    reviews: ReturnType<typeof createReviews>
    searchWords: ReturnType<typeof createSearchWords>
  }
}

export const restaurant: Subsystem = {
  begin(world) {
    world.favourites = createFavourites()
    world.reviews = createReviews()
    world.searchWords = createSearchWords()
  },
  services: (world) => new Hono().route('/', services(world)).route('/', searchServices(world)),
  pictures,
}
