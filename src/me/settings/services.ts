import { endpoint } from '@/app/services/http'

/** Takes the password as it was typed. */
export const resetPassword = endpoint<{ newPassword: string; userId: number }, { success?: boolean }>({
  base: 'loginPrefix',
  post: '/api/resetPassword',
  token: 'header',
  quiet: true,
})

/** Ends the account of whose token it is, for good. */
export const closeAccount = endpoint({ base: 'loginPrefix', post: '/api/closeAccount', okCodes: [1], quiet: true })
