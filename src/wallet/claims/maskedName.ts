/** Hides the middle of a name, so that only friends recognise it. */
export const maskedName = (name: string) =>
  [...name].map((letter, i, { length }) => (i === 0 || i > length / 2 ? letter : '*')).join('')
