import { onUnmounted, ref } from 'vue'
import { installUpdate, type UpdateStep } from '@/kit/device/update'
import { noteUpdate } from '@/kit/device/versions'
import { usePage } from '@/kit/pages'
import { appUpdatePage } from '../routes'
import { missingVersions } from './missing'

export function useAppUpdate() {
  const { state: update } = usePage(appUpdatePage)
  const step = ref<UpdateStep | 'idle'>('idle')
  const page = new AbortController()
  onUnmounted(() => page.abort())

  function showStep(next: UpdateStep) {
    step.value = next
    if (next === 'newest') missingVersions.add(update?.versionName)
    if (next === 'restarting') noteUpdate(update?.versionName || 'NA')
  }
  const install = () => installUpdate(showStep, page.signal)
  if (update) void install()

  return { step, install }
}
