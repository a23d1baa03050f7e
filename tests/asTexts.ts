/** The same data with all numbers as texts. Some of the operator's services write them so. */
export const asTexts = (data: unknown) =>
  JSON.parse(JSON.stringify(data, (_, value) => (typeof value === 'number' ? String(value) : value)))
