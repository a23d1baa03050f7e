import { availableParallelism, loadavg } from 'node:os'

const isByHand = !process.env.npm_command?.startsWith('run')
const load = loadavg()[0]! / availableParallelism()

/**
 * How long a test waits for something, in milliseconds. `npm test` and its parts wait a minute, since a test may be slow on a
 * busy machine. Tests that are run by hand fail after five seconds, or later on a busy machine.
 */
export const patience = isByHand ? 5000 * (1 + load) : 60_000
