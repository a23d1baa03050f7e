/*
 * Installs an update for the page that shows it. The work starts at once if the page was opened
 * with an update, and its progress arrives in `step`. Unmounting the page aborts the signal that
 * the installation was given.
 */
import { onUnmounted, ref } from 'vue'
import { usePage } from '@/kit/pages'
import { readStored, store } from '@/kit/storage'
import { installUpdate, type UpdateStep } from '@/kit/update'
import { appUpdatePage } from '../routes'

/** The names of the versions that were installed in this way. */
const INSTALLED = 'hotUpdateVersion'

export function useAppUpdate() {
  const { state: update } = usePage(appUpdatePage)
  const step = ref<UpdateStep | 'idle'>('idle')
  const page = new AbortController()
  onUnmounted(() => page.abort())

  function follow(now: UpdateStep) {
    step.value = now
    // Only an update that gets as far as the restart is recorded. One without a version name is
    // listed as "NA".
    if (now !== 'restarting') return
    store(INSTALLED, [...readStored<string[]>(INSTALLED) ?? [], update?.versionName || 'NA'])
  }
  const install = () => installUpdate(follow, page.signal)
  if (update) void install()

  return { step, install }
}
