/** `Promise.withResolvers`, which not every browser has yet. */
export function withResolvers<Value = void>() {
  let resolve!: (value: Value) => void
  const promise = new Promise<Value>((settle) => {
    resolve = settle
  })
  return { promise, resolve }
}
