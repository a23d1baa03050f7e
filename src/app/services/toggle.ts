import type { Ref } from 'vue'

/** What the services are being told of. */
const telling = new WeakSet<object>()

/**
 * Switches something of the user's that the services keep. It shows at once, and is undone where they don't learn of it. They
 * hear of one change after the other, so that the last one holds.
 */
export async function toggle(isOn: Ref<boolean>, tell: (isOn: boolean) => Promise<boolean>, of: object = isOn) {
  let known = isOn.value
  isOn.value = !known
  if (telling.has(of)) return
  telling.add(of)
  while (known !== isOn.value) {
    if (await tell(!known)) known = !known
    else isOn.value = known
  }
  telling.delete(of)
}
