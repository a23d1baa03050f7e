import { language } from '@/locale'

const hasServices = import.meta.env.VITE_SERVICE_DOMAIN
const account = import.meta.env.VITE_CHAT_ACCOUNT ?? (hasServices ? '' : 'vorlo-foodies')
const secondAccount = import.meta.env.VITE_SECOND_BRAND_CHAT_ACCOUNT ?? (hasServices ? '' : 'quillo-foodies')

/** The operator's account in the chat app, or '' if there is none. Vietnamese users know that of the second brand. */
export const chatAccount = () => (language.value === 'vn' ? secondAccount : account)
