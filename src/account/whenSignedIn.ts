import { useSession, whenReady } from '@/app/session'
import { back, open } from '@/kit/pages'
import { signInPage } from './routes'

let asking: Promise<unknown> | undefined

async function askToSignIn() {
  if (!await open(signInPage)) await back()
}

/** For pages that show what is the user's own: visitors sign in first, or go back to where they came from. */
export async function whenSignedIn() {
  await whenReady()
  if (!useSession().isVisitor) return
  await (asking ??= askToSignIn().finally(() => { asking = undefined }))
}
