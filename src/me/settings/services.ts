import { endpoint } from '@/app/services/http'

/** `newPassword` is sent as the user typed it. */
export const resetPassword = endpoint<{ newPassword: string; userId: number }, { success?: boolean }>({
  base: 'loginPrefix',
  post: '/api/resetPassword',
  token: 'header',
  quiet: true,
})

/** Deletes the account of the signed-in user for good. */
export const closeAccount = endpoint({ base: 'loginPrefix', post: '/api/closeAccount', okCodes: [1], quiet: true })
