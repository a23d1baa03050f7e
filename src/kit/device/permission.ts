/** Whether the app may know where the phone is. Where the browser doesn't tell, only asking for the position does. */
export async function locationPermission(): Promise<PermissionState> {
  try {
    return (await navigator.permissions.query({ name: 'geolocation' })).state
  } catch {
    return 'prompt'
  }
}
