export interface Position { latitude: number; longitude: number }

/**
 * Where the phone is, or was a minute ago; nothing when its user doesn't let the app know, or when it can't tell in time.
 */
export const getPosition = ({ now = false } = {}) =>
  new Promise<Position | undefined>((resolve) => {
    const give = ({ coords: { latitude, longitude } }: GeolocationPosition) => resolve({ latitude, longitude })
    if (navigator.geolocation) {
      navigator.geolocation.getCurrentPosition(give, () => resolve(undefined), {
        timeout: 10_000, maximumAge: now ? 0 : 60_000,
      })
    } else resolve(undefined)
  })
