import { useSession, whenReady } from '@/app/session'
import { back, open } from '@/kit/pages'
import { signInPage } from './routes'

let asking: Promise<unknown> | undefined

async function askToSignIn() {
  if (!await open(signInPage)) await back()
}

/** Waits for a user, for a page that shows what is his. Visitors sign in first, or go back to where they came from. */
export async function whenSignedIn() {
  await whenReady()
  if (useSession().isSignedIn) return
  await (asking ??= askToSignIn().finally(() => { asking = undefined }))
}
