/** Whether two values are the same as JSON. Their types come first, as writing out a long list takes time. */
export const isSame = (one: unknown, other: unknown) =>
  typeof one === typeof other && JSON.stringify(one) === JSON.stringify(other)
