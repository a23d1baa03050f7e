import type { Demo } from './createDemo.ts'
import { placeAt } from './world/places.ts'

export interface PhoneOptions {
  /** The street and number where the phone is. */
  at?: string
  locale?: 'en' | 'zh-CN'
  /** The user's phone number. Visitors have none. */
  mobile?: string
}

/** For tests: calls the services as the app does, and answers their full JSON. */
export function phoneOn({ fetch, world }: Demo, { at = '18 Sago Street', locale = 'en', mobile }: PhoneOptions = {}) {
  const { latitude, longitude, city, countryCode } = placeAt(at)
  const headers = {
    locale,
    markers: JSON.stringify({ latitude, longitude, city: encodeURIComponent(city), countryCode }),
    accessToken: world.sessions.open(mobile ? world.users.byMobile(mobile)!.info.userId : undefined),
  }
  const read = async (path: string, init?: RequestInit) => (await fetch(`/${path}`, { headers, ...init })).json()
  return {
    get: (path: string, query: object = {}) =>
      read(
        `${path}?${new URLSearchParams(
          Object.entries(query).map(([name, value]) => [
            name,
            typeof value === 'object' ? JSON.stringify(value) : String(value),
          ]),
        )}`,
      ),
    post: (path: string, body: object = {}) => read(path, { method: 'POST', body: JSON.stringify(body) }),
  }
}
