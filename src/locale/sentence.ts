/**
 * Joins the pieces of a sentence, as the services and older texts give them. It puts spaces between Latin words, numbers and
 * amounts, but not between Chinese ones. New texts should be one text with `{places}` instead.
 */
export const sentence = (...pieces: (string | number | undefined)[]) =>
  pieces.reduce<string>((text, piece = '') => {
    const isApart = /[\p{Script=Latin}\d]$/u.test(text) && /^[\p{Script=Latin}\p{Sc}\d]/u.test(`${piece}`)
    return `${text}${isApart ? ' ' : ''}${piece}`
  }, '')
