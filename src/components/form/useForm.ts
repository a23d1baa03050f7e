import { ref, useTemplateRef } from 'vue'
import { showToast } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'

/** The form with `ref="form"`: it is sent once at a time, and leads the user to what is missing. */
export function useForm() {
  const form = useTemplateRef<HTMLFormElement>('form')
  const sending = ref(false)

  function goTo(name: string) {
    const field = form.value?.elements.namedItem(name) as HTMLElement | null
    field?.focus()
    return field
  }

  return {
    sending,
    goTo,
    /** Says what is wrong with a field, which is marked until the user goes on in the form. */
    refuse(name: string, why: MessageKey) {
      showToast(t(why))
      const field = goTo(name)
      field?.setAttribute('aria-invalid', 'true')
      for (const turn of ['input', 'click']) {
        form.value?.addEventListener(turn, () => field?.removeAttribute('aria-invalid'), { once: true })
      }
    },
    /** Makes an action that doesn't begin again before it has ended. */
    once: (send: () => Promise<unknown>) => async () => {
      if (sending.value) return
      sending.value = true
      await send().finally(() => {
        sending.value = false
      })
    },
  }
}
