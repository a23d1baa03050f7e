const names = /^(dish|goods|item|product|restaurant|shop)Name(En)?$/

/** The names that were shortened, as the services gave them. */
const whole = new Map<string, string>()

function shorten(name: string) {
  const short = name.replace(/^(\P{Script=Han}+) \p{Script=Han}.*/u, '$1')
  // Two dishes may differ in Chinese alone. Then nobody knows later which one was meant.
  if (short !== name) whole.set(short, (whole.get(short) ?? name) === name ? name : short)
  return short
}

/**
 * The services have names in Chinese and English, and write both where the reader doesn't choose Chinese: "Mapo tofu 麻婆豆腐".
 * This leaves only the first half, in a whole answer.
 */
export function leaveOutChineseNames(data: unknown) {
  if (typeof data !== 'object' || !data) return
  const record = data as Record<string, unknown>
  for (const [name, value] of Object.entries(record)) {
    if (typeof value === 'object') leaveOutChineseNames(value)
    else if (typeof value === 'string' && names.test(name)) record[name] = shorten(value)
  }
}

/** What is sent, with both halves of the names: a kitchen may read only Chinese. */
export const withChineseNames = (data: object): object =>
  JSON.parse(JSON.stringify(data), (name, value) => (names.test(name) && whole.get(value)) || value)
