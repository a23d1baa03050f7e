import type { Wording } from '@/locale'

/** Why something can't be done, in words for the user, and which part of the screen they can change it in. */
export interface Refusal<Part = never> {
  why: Wording
  at?: Part
}
