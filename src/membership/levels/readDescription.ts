/** What leads to a level, and what its members get. */
export interface LevelDescription {
  condition: string
  right: string[]
}

/** Reads a description, which is JSON. The commas between its parts may be Chinese ones. */
export function readDescription(text: string): LevelDescription {
  const isText = (part: unknown) => typeof part === 'string'
  try {
    const { condition, right } = JSON.parse(text.replace(/(["\]])\s*，\s*(?=")/g, '$1,')) as Partial<LevelDescription>
    return { condition: isText(condition) ? condition! : '', right: Array.isArray(right) ? right.filter(isText) : [] }
  } catch {
    return { condition: '', right: [] }
  }
}
