/*
 * Refuses a text that isn't formed like an e-mail address.
 */
import { insist } from '../server/refusal.ts'

const noEmail = { en: "This isn't an e-mail address", zh: '邮箱地址不正确' }

export const insistEmail = (text: string) => insist(/^[^\s@]+@[^\s@]+\.[^\s@.]{2,}$/.test(text), noEmail)
