import { signInPage } from '@/account/routes'
import { keepInWindow, readInWindow } from '@/kit/device/storage'
import { leave, open, pagesAtRest, topPage, type Opened } from '@/kit/pages'
import { pendingQuestion } from './start'
import { useSession } from './store'

/** The page that has asked. After a reload of the sign-in page it starts anew, but doesn't ask again. */
const ASKED_BY = 'sign-in-asked-by'

async function ask(page: Opened) {
  await pagesAtRest()
  const session = useSession()
  // The user may have signed in or left the page meanwhile.
  if (!session.isVisitor || topPage.value !== page) return
  if (!readInWindow(ASKED_BY, (id) => id === page.id)) {
    keepInWindow(ASKED_BY, page.id)
    // Users whose session has ended are being asked already.
    await (pendingQuestion() ?? open(signInPage))
  }
  keepInWindow(ASKED_BY)
  if (!session.isSignedIn && topPage.value === page) await leave(page)
}

const questions = new Map<Opened, Promise<void>>()

/** Asks a visitor to sign in, and leaves the page if they don't. All parts of a page share one question. */
export function askToSignIn(page: Opened) {
  const question = questions.get(page) ?? ask(page).finally(() => questions.delete(page))
  questions.set(page, question)
  return question
}
