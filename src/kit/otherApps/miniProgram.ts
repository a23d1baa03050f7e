import { showToast } from '@/kit/dialogs'
import { text } from '@/kit/texts'

/** Opens a page of a mini program of the chat app. A phone's app kit hands it over; a browser has no way there. */
export function launchMiniProgram(_appId: string, _page: string) {
  showToast(text('home.onlyInChatApp'))
}
