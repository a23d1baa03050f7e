import { pause } from '@/kit/timing'

/** What was sent without an answer is looked for after each of these pauses, in ms, as it may still arrive. */
export const PAUSES = [0, 2000, 3000, 4000]

/**
 * Looks in a list of the user's for something that was sent without an answer. `lost`: the list doesn't have it. `unknown`: the
 * list can't be loaded.
 */
export async function lookFor<Listed>(
  list: () => Promise<Listed[] | undefined>,
  isIt: (listed: Listed) => boolean,
  pauses: number[],
): Promise<Listed | 'lost' | 'unknown'> {
  let entries: Listed[] | undefined
  for (const wait of pauses) {
    await pause(wait)
    entries = await list()
    const found = entries?.find(isIt)
    if (found) return found
  }
  return entries ? 'lost' : 'unknown'
}
