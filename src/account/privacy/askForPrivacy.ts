import { createApp } from 'vue'
import PrivacyPrompt from './PrivacyPrompt.vue'
import { agreeToPrivacy } from './agreement'

/** Shows the question instead of the app until the user agrees. */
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
