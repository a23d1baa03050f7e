import { track } from '@/app/reports'
import { useSession } from '@/app/session'
import { waitFor } from '@/app/waitFor'

/** Reports what a user does in a campaign. Such reports have a field for the name, which stays empty. */
export const trackAction = (event: string) => track(event, { user_name: '' })

/** Reports that somebody opens the page of a campaign. */
export async function trackVisit(event: string) {
  await waitFor('session')
  if (useSession().accessToken) trackAction(event)
}
