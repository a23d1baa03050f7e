/** A promise that is kept from outside, once. */
export function createSignal() {
  let give!: () => void
  const given = new Promise<void>((resolve) => { give = resolve })
  return { given, give }
}
