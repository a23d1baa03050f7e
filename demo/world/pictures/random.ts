export type Random = ReturnType<typeof randomFrom>

/** Random numbers that are always the same for the same name. */
export function randomFrom(name: string) {
  let hash = 2166136261
  for (const letter of name) hash = Math.imul(hash ^ letter.codePointAt(0)!, 16777619)

  function next() {
    hash = Math.imul(hash ^ (hash >>> 15), 2246822507) ^ Math.imul(hash ^ (hash >>> 13), 3266489909)
    return (hash >>> 0) / 4294967296
  }
  const pick = <Item>(items: readonly Item[]) => items[Math.floor(next() * items.length)]!
  /** A place within a circle around the middle of a dish. */
  function within(radius: number) {
    const angle = next() * Math.PI * 2
    const distance = Math.sqrt(next()) * radius
    const place = (offset: number) => Math.round((100 + offset * distance) * 10) / 10
    return { x: place(Math.cos(angle)), y: place(Math.sin(angle)) }
  }
  /** A whole number from the least to below the most. */
  const whole = (least: number, most: number) => least + Math.floor(next() * (most - least))
  return { next, pick, within, whole }
}
