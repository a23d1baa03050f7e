import { ref } from 'vue'
import { onFront } from '@/kit/device/launch'

/** In all countries days begin on a half hour. */
const HALF_HOUR = 1_800_000

const looks = ref(0)
const look = () => {
  looks.value++
}

function lookWhenDaysBegin() {
  look()
  setTimeout(lookWhenDaysBegin, HALF_HOUR - (Date.now() % HALF_HOUR))
}
lookWhenDaysBegin()
onFront(look)

/** The present moment, for texts that name days: what shows them says it anew when another day may have begun. */
export function now() {
  void looks.value
  return new Date()
}
