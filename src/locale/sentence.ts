/** Puts the pieces of a text together. Latin words and numbers don't run into each other, Chinese ones do. */
export const sentence = (...pieces: (string | number | undefined)[]) =>
  pieces.reduce<string>((text, piece = '') => {
    const isApart = /[\p{Script=Latin}\d]$/u.test(text) && /^[\p{Script=Latin}\d]/u.test(`${piece}`)
    return `${text}${isApart ? ' ' : ''}${piece}`
  }, '')
