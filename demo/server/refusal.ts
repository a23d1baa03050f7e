import type { Text } from './language.ts'

/** Ends a call: its user is told why. */
export class Refusal extends Error {
  constructor(
    readonly why: Text,
    readonly details: object | null = null,
  ) {
    super(why.en)
  }
}

/** Refuses a call unless something holds. Details are for whoever looks into the answer. */
export function insist(condition: unknown, why: Text, details?: object): asserts condition {
  if (!condition) throw new Refusal(why, details)
}
