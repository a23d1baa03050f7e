export interface Position {
  latitude: number
  longitude: number
}

/**
 * Where the phone is, or was up to a minute ago. Nothing when the user doesn't allow it, or when it takes too long. `now`
 * asks for the present position.
 */
export const getPosition = ({ now = false } = {}) =>
  new Promise<Position | undefined>((resolve) => {
    const found = ({ coords: { latitude, longitude } }: GeolocationPosition) => resolve({ latitude, longitude })
    if (!navigator.geolocation) return resolve(undefined)
    navigator.geolocation.getCurrentPosition(found, () => resolve(undefined), { maximumAge: now ? 0 : 60_000 })
    // The browser's own limit starts only when the user has answered the question for permission.
    setTimeout(() => resolve(undefined), 10_000)
  })
