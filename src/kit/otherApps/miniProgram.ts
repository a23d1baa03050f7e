import { showToast } from '@/kit/dialogs'
import { text } from '@/kit/texts'

/** Opens a mini program of the chat app. A phone's app kit can do this, but a browser can't. */
export function launchMiniProgram(_appId: string, _page: string) {
  showToast(text('home.onlyInChatApp'))
}
