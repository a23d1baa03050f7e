import { onUnmounted, ref } from 'vue'
import { installUpdate, type UpdateStep } from '@/kit/device/update'
import { noteUpdate } from '@/kit/device/versions'
import { usePage } from '@/kit/pages'
import { appUpdatePage } from '../routes'

export function useAppUpdate() {
  const { state: update } = usePage(appUpdatePage)
  const step = ref<UpdateStep | 'idle'>('idle')
  const page = new AbortController()
  onUnmounted(() => page.abort())

  function follow(now: UpdateStep) {
    step.value = now
    if (now === 'restarting') noteUpdate(update?.versionName || 'NA')
  }
  const install = () => installUpdate(follow, page.signal)
  if (update) void install()

  return { step, install }
}
