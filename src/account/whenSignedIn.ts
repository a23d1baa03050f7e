import { pendingQuestion, useSession, whenReady } from '@/app/session'
import { keepInWindow, readInWindow } from '@/kit/device/storage'
import { leave, open, pagesAtRest, topPage } from '@/kit/pages'
import { signInPage } from './routes'

/** The page that has asked. After a reload of the sign-in page it starts anew, but doesn't ask again. */
const ASKED_BY = 'sign-in-asked-by'

/** Asks a visitor to sign in for the page on top, and leaves that page if they don't. Returns whether they signed in. */
export async function askToSignIn() {
  const page = topPage.value!
  if (!readInWindow(ASKED_BY, (id) => id === page.id)) {
    keepInWindow(ASKED_BY, page.id)
    // Users whose session has ended are being asked already.
    await (pendingQuestion() ?? open(signInPage))
  }
  keepInWindow(ASKED_BY)
  const { isSignedIn } = useSession()
  if (!isSignedIn && topPage.value === page) await leave(page)
  return isSignedIn
}

/** The page for which a visitor is being asked, and the end of that. */
let asked: { page: object; end: Promise<unknown> } | undefined

/** Waits until the user is known. Visitors are asked to sign in first, unless they have left the page meanwhile. */
export async function whenSignedIn() {
  const page = topPage.value!
  await whenReady()
  await pagesAtRest()
  if (!useSession().isVisitor || topPage.value !== page) return
  const question = asked?.page === page ? asked : { page, end: askToSignIn() }
  asked = question
  await question.end
  if (asked === question) asked = undefined
}
