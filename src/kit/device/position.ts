export interface Position {
  latitude: number
  longitude: number
}

/**
 * Where the phone is, or was a minute ago; nothing when its user doesn't let the app know, or when it can't tell in time.
 */
export const getPosition = ({ now = false } = {}) =>
  new Promise<Position | undefined>((resolve) => {
    const give = ({ coords: { latitude, longitude } }: GeolocationPosition) => resolve({ latitude, longitude })
    if (!navigator.geolocation) return resolve(undefined)
    navigator.geolocation.getCurrentPosition(give, () => resolve(undefined), { maximumAge: now ? 0 : 60_000 })
    // The browser's own limit leaves out how long its user thinks about the permission.
    setTimeout(() => resolve(undefined), 10_000)
  })
