/** All message keys. `locale/` fills this in, so that a wrong key is a type error in the kit, too. */
export interface KnownTexts {}
export type TextKey = KnownTexts extends { key: infer Key extends string } ? Key : string

let lookUp = (key: TextKey): string => key
let waitForAll = async () => {}

/** Gives the kit its texts: how to look one up, and how to wait for all of them. */
export function provideTexts(find: (key: TextKey) => string, all: () => Promise<void>) {
  lookUp = find
  waitForAll = all
}

export const text = (key: TextKey) => lookUp(key)

/** Pages that need more than the first texts wait for this. */
export const allTexts = () => waitForAll()
