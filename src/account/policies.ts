import { openUrl, withValue } from '@/app/links'
import { hostConfig } from '@/app/services/hostConfig'
import { language } from '@/locale'

const { VITE_WEB_DOMAIN: webDomain } = import.meta.env

/** The web addresses of the policies. */
export const policies = {
  privacy: () => `${webDomain ? `https://${webDomain}/` : hostConfig.hostName}Quillopolicy/`,
  users: () => `${hostConfig.hostName}customer/static/user-agreement.html`,
  delivery: () => `${hostConfig.hostName}customer/static/membership.html`,
  topUp: () => `${hostConfig.hostName}balanceTermCondition`,
}

/** Opens a policy in the language of the app, which may differ from the phone's. */
export const openPolicy = (kind: keyof typeof policies) =>
  openUrl(withValue(policies[kind](), 'read', { en: 'en', zh: 'zh', vn: 'vi' }[language.value]))
