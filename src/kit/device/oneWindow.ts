/** Runs something while no other window of the app does the same. `isAfterOther`: it had to wait for another one. */
export async function oneWindowAtATime<Result>(
  name: string,
  run: (isAfterOther: boolean) => Promise<Result>,
): Promise<Result> {
  const { locks } = navigator
  if (!locks) return run(false)
  const first = await locks.request(name, { ifAvailable: true }, async (lock) => lock && { result: await run(false) })
  return first ? first.result : locks.request(name, () => run(true))
}
