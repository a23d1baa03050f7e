import { language } from '@/locale'

const {
  VITE_SERVICE_DOMAIN: isReal,
  VITE_CHAT_ACCOUNT: account = isReal ? '' : 'vorlo-foodies',
  VITE_SECOND_BRAND_CHAT_ACCOUNT: secondAccount = isReal ? '' : 'quillo-foodies',
} = import.meta.env

/** The operator's account in the chat app, or '' if there is none. Vietnamese users know that of the second brand. */
export const chatAccount = () => (language.value === 'vn' ? secondAccount : account)
