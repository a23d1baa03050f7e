/**
 * Dots before the @ must stand singly between other characters, and the domain needs at least one
 * dot and an ending of two or more word characters.
 */
export const isEmail = (text: string) => /^\w(\.?[\w+-])*@(\w[\w-]*\.)+\w{2,}$/.test(text)
