/** A name that only those who know it recognise: its first letter, and those of its end. */
export const maskedName = (name: string) =>
  [...name].map((letter, i, { length }) => (i === 0 || i > length / 2 ? letter : '*')).join('')
