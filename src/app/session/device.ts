import { platform, systemInfo } from '@/kit/device/phone'
import { appVersion, installedUpdates } from '@/kit/device/versions'
import { endpoint } from '../services/http'
import { useSession } from './store'

export const updateAppModel = endpoint<{ userId: number; appModel: string }>({
  base: 'apiAddress',
  get: 'order/app/model/update',
  quiet: true,
})

/** Describes this device to the order service, unless it has the same description already. */
export async function reportDevice() {
  const { userId, appModel: lastReported } = useSession()
  const { model, system, language } = systemInfo()
  const version = { ...appVersion, hotUpdateVersion: installedUpdates() }
  const appModel = JSON.stringify({ model, platform: platform(), system, version, language })
  if (appModel !== lastReported) await updateAppModel({ userId, appModel })
}
