import { ref, useTemplateRef } from 'vue'
import { showToast } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'

export type Form = ReturnType<typeof useForm>

/** Works on the form with `ref="form"`: leads the user to what is missing, and sends the form only once at a time. */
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
    /** Says what is wrong with a field, and marks it until the user types or taps in the form. */
    refuse(name: string, why: MessageKey) {
      showToast(t(why))
      const field = goTo(name)
      field?.setAttribute('aria-invalid', 'true')
      for (const action of ['input', 'click']) {
        form.value?.addEventListener(action, () => field?.removeAttribute('aria-invalid'), { once: true })
      }
    },
    /** Wraps an action, so that it can't start again before it has ended. */
    once: (send: () => Promise<unknown>) => async () => {
      if (sending.value) return
      sending.value = true
      await send().finally(() => {
        sending.value = false
      })
    },
  }
}
