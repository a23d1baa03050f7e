import { usePlace } from '@/app/place'
import { asker } from '@/app/services/asker'
import { useSession } from '@/app/session'
import { formatTime } from '@/app/time'
import { grantedBy, type GrantedPacket } from '@/app/wallet'
import { readStored, store } from '@/kit/device/storage'
import { obtainRedPackets } from './services'

/** The device's note of the day whose red packets its user has. */
const CLAIMED = 'old_coupon_info'

/** Here nobody gets red packets by the day. */
const without = ['SG', 'MY']

/** Gets the user the red packets of the day, once, and tells which these are. */
export async function claimRedPackets(now = new Date()): Promise<GrantedPacket[]> {
  const { countryCode } = usePlace()
  const today = formatTime(now, 'yyyy-mm-dd')
  if (without.includes(countryCode) || readStored<{ key: string }>(CLAIMED, ({ key }) => key)?.key === today) return []
  const reply = await obtainRedPackets({ userId: useSession().userId, ...asker(), countryCode })
  if (!reply.ok || !reply.data) return []
  store(CLAIMED, { key: today })
  return grantedBy(reply.data)
}
