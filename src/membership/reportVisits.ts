import { track } from '@/app/reports'
import { useSession } from '@/app/session'
import { waitFor } from '@/app/waitFor'
import { usePage } from '@/kit/pages'

/** Reports whenever a user looks at a page about monthly benefits. */
export function reportVisits() {
  usePage().onShow(async () => {
    await waitFor('session')
    if (useSession().isSignedIn) track('MonthlyCardDetail', { user_name: '' })
  })
}
