/** How long a test waits for what must come. It only ends what hangs: on a busy machine a moment may last long. */
export const patience = 60_000
