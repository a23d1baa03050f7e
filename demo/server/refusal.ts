import type { Text } from './language.ts'

/** Ends a call. The user reads why. */
export class Refusal extends Error {
  constructor(
    readonly why: Text,
    readonly details: object | null = null,
  ) {
    super(why.en)
  }
}

/** For services that tell in their usual answer what was refused. */
export function attempt<Result>(act: () => Result): { result?: Result; why?: Text } {
  try {
    return { result: act() }
  } catch (error) {
    if (error instanceof Refusal) return { why: error.why }
    throw error
  }
}

/** Refuses a call unless a condition is true. Details help whoever reads the answer. */
export function insist(condition: unknown, why: Text, details?: object): asserts condition {
  if (!condition) throw new Refusal(why, details)
}
