import { ref } from 'vue'
import { onFront } from '@/kit/device/launch'

const MINUTE = 60_000

const updates = ref(0)
const update = () => {
  updates.value++
}

function updateEveryMinute() {
  update()
  setTimeout(updateEveryMinute, MINUTE - (Date.now() % MINUTE))
}
updateEveryMinute()
onFront(update)

/** The present time. What is computed from it updates every minute, and when the app comes to the front. */
export function now() {
  void updates.value
  return new Date()
}
