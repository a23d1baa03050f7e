/*
 * Puts the account of invitations on the shared world and offers the routes for inviting friends
 * as a subsystem of their own.
 */
import type { Subsystem } from '../../server/subsystem.ts'
import { createInvitations } from './invitations.ts'
import { pictures } from './pictures.ts'
import { services } from './services.ts'

declare module '../../world/world.ts' {
  interface World {
    invitations: ReturnType<typeof createInvitations>
  }
}

export const invitations: Subsystem = {
  begin(world) {
    world.invitations = createInvitations(world)
  },
  services,
  pictures,
}
