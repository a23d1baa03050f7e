const names = /^(dish|goods|item|product|restaurant|shop)Name(En)?$/

/**
 * The services have names in Chinese and English, and write both where the reader doesn't choose Chinese: "Mapo tofu 麻婆豆腐".
 * This leaves only the first half, in a whole answer.
 */
export function leaveOutChineseNames(data: unknown) {
  if (typeof data !== 'object' || !data) return
  const record = data as Record<string, unknown>
  for (const [name, value] of Object.entries(record)) {
    if (typeof value === 'object') leaveOutChineseNames(value)
    else if (typeof value === 'string' && names.test(name))
      record[name] = value.replace(/^(\P{Script=Han}+) \p{Script=Han}.*/u, '$1')
  }
}
