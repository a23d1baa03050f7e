import { reactive } from 'vue'

/** Announced versions that the app has looked for, and that weren't there. They are not offered again in this run. */
export const missingVersions = reactive(new Set<string | undefined>())
