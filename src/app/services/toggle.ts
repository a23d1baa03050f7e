import type { Ref } from 'vue'

/** The things whose changes are being saved. */
const saving = new WeakSet<object>()

/**
 * Switches something that the services keep for the user, such as a favourite. The screen changes at once, and changes
 * back if `save` fails. Fast taps are saved one after the other, so that the last one counts. `of` is the thing that is
 * switched, if `isOn` is made anew for each tap.
 */
export async function toggle(isOn: Ref<boolean>, save: (isOn: boolean) => Promise<boolean>, of: object = isOn) {
  let saved = isOn.value
  isOn.value = !saved
  if (saving.has(of)) return
  saving.add(of)
  while (saved !== isOn.value) {
    if (await save(!saved)) saved = !saved
    else isOn.value = saved
  }
  saving.delete(of)
}
