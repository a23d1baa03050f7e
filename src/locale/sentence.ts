/**
 * Puts together what the services and the older texts give in pieces. Latin words, numbers and amounts don't run into each
 * other, Chinese ones do. Where a text is the app's own, it is one text with `{places}`.
 */
export const sentence = (...pieces: (string | number | undefined)[]) =>
  pieces.reduce<string>((text, piece = '') => {
    const isApart = /[\p{Script=Latin}\d]$/u.test(text) && /^[\p{Script=Latin}\p{Sc}\d]/u.test(`${piece}`)
    return `${text}${isApart ? ' ' : ''}${piece}`
  }, '')
