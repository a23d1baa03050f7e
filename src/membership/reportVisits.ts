import { track } from '@/app/reports'
import { useSession, whenReady } from '@/app/session'
import { usePage } from '@/kit/pages'

/** Reports whenever a user looks at a page about monthly benefits. */
export function reportVisits() {
  usePage().onShow(async () => {
    await whenReady()
    if (useSession().isSignedIn) track('MonthlyCardDetail', { user_name: '' })
  })
}
