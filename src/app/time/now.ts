import { ref } from 'vue'
import { onFront } from '@/kit/device/launch'

/** In all countries of the app, days start on a full or half hour of the phone's clock. */
const HALF_HOUR = 1_800_000

const updates = ref(0)
const update = () => {
  updates.value++
}

function updateEveryHalfHour() {
  update()
  setTimeout(updateEveryHalfHour, HALF_HOUR - (Date.now() % HALF_HOUR))
}
updateEveryHalfHour()
onFront(update)

/** The present time. What is computed from it updates every half hour, and when the app comes to the front. */
export function now() {
  void updates.value
  return new Date()
}
