import { pushClientId } from '@/kit/device/notifications'
import { platform, systemInfo } from '@/kit/device/phone'
import { appVersion, installedUpdates } from '@/kit/device/versions'
import { endpoint } from '../services/http'
import { useSession } from './store'

export const saveClientInfo = endpoint<{ clientId: string; userId: string; platform: string }>({
  base: 'qornotification',
  post: 'push/saveClientInfo',
  token: 'header',
  quiet: true,
})

/** Lets the notification service reach the user on this device. */
export const registerPush = () =>
  saveClientInfo({ clientId: pushClientId(), userId: String(useSession().userId), platform: platform() })

export const updateAppModel = endpoint<{ userId: number; appModel: string }>({
  base: 'apiAddress',
  get: 'order/app/model/update',
  quiet: true,
})

/** Tells the order service which device this is, unless it knows. */
export async function reportDevice() {
  const { userId, appModel: known } = useSession()
  const { model, system, language } = systemInfo()
  const version = { ...appVersion, hotUpdateVersion: installedUpdates() }
  const appModel = JSON.stringify({ model, platform: platform(), system, version, language })
  if (appModel !== known) await updateAppModel({ userId, appModel })
}
