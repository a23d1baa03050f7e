import { showToast } from './dialogs'
import { text } from './texts'

/** Opens a page of a mini program of the chat app. A phone's app kit hands it over; a browser has no way there. */
export function launchMiniProgram(_appId: string, _page: string) {
  showToast(text('home.onlyInChatApp'))
}
