import { atMost } from '../timing'

export interface Position {
  latitude: number
  longitude: number
}

const askPhone = (now: boolean) =>
  new Promise<Position | undefined>((resolve) => {
    const found = ({ coords: { latitude, longitude } }: GeolocationPosition) => resolve({ latitude, longitude })
    if (!navigator.geolocation) return resolve(undefined)
    navigator.geolocation.getCurrentPosition(found, () => resolve(undefined), { maximumAge: now ? 0 : 60_000 })
  })

let latestAnswer: Promise<Position | undefined> = Promise.resolve(undefined)

/**
 * Where the phone is, or was up to a minute ago. Nothing when the user doesn't allow it, or when it takes longer than
 * `patience` in ms. `now` asks for the present position.
 */
export function getPosition({ now = false, patience = 10_000 } = {}) {
  latestAnswer = askPhone(now)
  // The browser's own limit starts only when the user has answered the question for permission.
  return atMost(patience, latestAnswer)
}

/** The phone's answer to the latest `getPosition`, however long it takes. */
export const latePosition = () => latestAnswer
