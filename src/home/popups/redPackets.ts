import { usePlace } from '@/app/place'
import { localeAndPlatform } from '@/app/services/localeAndPlatform'
import { useSession } from '@/app/session'
import { formatTime } from '@/app/time/clock'
import { grantedBy, type GrantedPacket } from '@/app/wallet'
import { readStored, store } from '@/kit/device/storage'
import { obtainRedPackets } from './services'

/** The device stores the day of the last red packets here. */
const CLAIMED = 'old_coupon_info'

const countriesWithout = ['SG', 'MY']

/** Claims the red packets of the day once, and returns them. */
export async function claimRedPackets(now = new Date()): Promise<GrantedPacket[]> {
  const { countryCode } = usePlace()
  const today = formatTime(now, 'yyyy-mm-dd')
  const lastClaim = readStored<{ key: string }>(CLAIMED, ({ key }) => key)
  if (countriesWithout.includes(countryCode) || lastClaim?.key === today) return []
  const reply = await obtainRedPackets({ userId: useSession().userId, ...localeAndPlatform(), countryCode })
  if (!reply.ok || !reply.data) return []
  store(CLAIMED, { key: today })
  return grantedBy(reply.data)
}
