import { createApp } from 'vue'
import { agreeToPrivacy } from './privacy'
import PrivacyPrompt from './PrivacyPrompt.vue'

/** Stands in the app's place until its user agrees. */
export const askForPrivacy = () => new Promise<void>((resolve) => {
  const prompt = createApp(PrivacyPrompt, {
    onAgree() {
      agreeToPrivacy()
      prompt.unmount()
      resolve()
    },
  })
  prompt.mount('#app')
})
