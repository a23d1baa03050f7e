import type { Subsystem } from '../server/subsystem.ts'
import { cardKindsByCountry, createCardSales } from './cards.ts'
import { pictures } from './pictures.ts'
import { services } from './services.ts'

declare module '../world/world.ts' {
  interface World {
    cardKinds: ReturnType<typeof cardKindsByCountry>
    cardSales: ReturnType<typeof createCardSales>
  }
}

export const membership: Subsystem = {
  begin(world) {
    world.cardKinds = cardKindsByCountry()
    world.cardSales = createCardSales()
  },
  services,
  pictures,
}
