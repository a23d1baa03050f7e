/** The message keys there are. `locale/` fills this in, so that a wrong key is a type error in the kit too. */
export interface KnownTexts {}
export type TextKey = KnownTexts extends { key: infer Key extends string } ? Key : string

let lookUp = (key: TextKey): string => key
let waitForAll = async () => {}

/** Gives the kit its words: the look-up of the chosen language, and the wait for all of its texts. */
export function provideTexts(find: (key: TextKey) => string, all: () => Promise<void>) {
  lookUp = find
  waitForAll = all
}

export const text = (key: TextKey) => lookUp(key)

/** Pages wait for this, unless the first texts are enough for them. */
export const allTexts = () => waitForAll()
