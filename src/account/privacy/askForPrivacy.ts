import { createApp } from 'vue'
import PrivacyPrompt from './PrivacyPrompt.vue'
import { agreeToPrivacy } from './agreement'

/** Stands in the app's place until its user agrees. */
export const askForPrivacy = () =>
  new Promise<void>((resolve) => {
    const prompt = createApp(PrivacyPrompt, {
      onAgree() {
        agreeToPrivacy()
        prompt.unmount()
        resolve()
      },
    })
    prompt.mount('#app')
  })
