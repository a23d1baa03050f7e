/** Does what `Promise.withResolvers` does, which not every browser has yet. */
export function withResolvers<Value = void>() {
  let resolve!: (value: Value) => void
  const promise = new Promise<Value>((resolvePromise) => {
    resolve = resolvePromise
  })
  return { promise, resolve }
}
