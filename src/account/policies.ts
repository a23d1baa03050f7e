import { openUrl } from '@/app/links'
import { hostConfig } from '@/app/services/hostConfig'

const { VITE_WEB_DOMAIN: webDomain } = import.meta.env

/** The web addresses of the policies. */
export const policies = {
  privacy: () => `${webDomain ? `https://${webDomain}/` : hostConfig.hostName}Quillopolicy/`,
  users: () => `${hostConfig.hostName}customer/static/user-agreement.html`,
  delivery: () => `${hostConfig.hostName}customer/static/membership.html`,
  topUp: () => `${hostConfig.hostName}balanceTermCondition`,
}

export const openPolicy = (kind: keyof typeof policies) => openUrl(policies[kind]())
