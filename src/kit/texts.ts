/** The message keys there are. `locale/` fills this in, so that a wrong key is a type error in the kit too. */
export interface KnownTexts {}
export type TextKey = KnownTexts extends { key: infer Key extends string } ? Key : string

let lookUp = (key: TextKey): string => key

/** Gives the kit its words: the look-up of the chosen language. */
export function provideTexts(find: (key: TextKey) => string) {
  lookUp = find
}

export const text = (key: TextKey) => lookUp(key)
