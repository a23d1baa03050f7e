import { usePlace } from '@/app/place'
import { track } from '@/app/reports'
import { useSession } from '@/app/session'

/** Reports what users do for Mother's Day, with who and where they are. */
export function trackMothersDay(event: string, data: Record<string, unknown> = {}) {
  const { city, countryCode } = usePlace()
  const { nickName = '' } = useSession().userInfo
  track(event, { user_name: nickName, country_code: countryCode, city, ...data })
}
