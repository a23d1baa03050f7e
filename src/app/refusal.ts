import type { Wording } from '@/locale'

/** Why something can't be done, as a text for the user. `at` is the part of the screen where they can change that. */
export interface Refusal<Part = never> {
  why: Wording
  at?: Part
}
