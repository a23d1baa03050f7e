import { openUrl, withValue } from '@/app/links'
import { hostConfig } from '@/app/services/hostConfig'
import { language } from '@/locale'

/** How to order in a group. Without an address, nobody is led there. */
export const groupGuide =
  import.meta.env.VITE_GROUP_GUIDE
  ?? (import.meta.env.VITE_SERVICE_DOMAIN ? '' : `${hostConfig.hostName}policy/group-order.html`)

const addresses = {
  privacy: () => import.meta.env.VITE_PRIVACY_POLICY ?? `${hostConfig.hostName}Quillopolicy/`,
  users: () => `${hostConfig.hostName}customer/static/user-agreement.html`,
  delivery: () => `${hostConfig.hostName}customer/static/membership.html`,
  topUp: () => `${hostConfig.hostName}balanceTermCondition`,
  groups: () => groupGuide,
}

type Policy = keyof typeof addresses

/** The web address of a policy in the language of the app, which may differ from the phone's. */
export const policyAddress = (kind: Policy) =>
  withValue(addresses[kind](), 'read', { en: 'en', zh: 'zh', vn: 'vi' }[language.value])

export const openPolicy = (kind: Policy) => openUrl(policyAddress(kind))
