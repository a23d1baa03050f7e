/** Whether two values are the same as JSON. If one is missing, the other needn't be written out, as it may be long. */
export const isSame = (one: unknown, other: unknown) =>
  typeof one === typeof other && JSON.stringify(one) === JSON.stringify(other)
