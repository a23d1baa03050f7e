/** The addresses of the services. Each environment has a host, and each family of services a path there. */
import { reactive } from 'vue'
import { storeText } from '@/kit/device/storage'

const productionKey = import.meta.env.VITE_ENVIRONMENT ?? 'qor'

export const isProductionApp = () => productionKey === 'qor'

interface Settings {
  /** Without a domain, the demo services answer at the origin that served the app. */
  domain?: string
  socketHost?: string
  imageHost?: string
  mapHost?: string
  withdrawalHost?: string
  origin: string
}

export function hostsOf(key: string, { domain, socketHost, imageHost, mapHost, withdrawalHost, origin }: Settings) {
  const production = key === 'qor'
  const root = domain ? `https://${key}.${domain}/` : `${origin}/`
  const sockets = () => {
    if (!domain) return `${origin.replace(/^http/, 'ws')}/`
    return production ? `wss://${socketHost}/` : `wss://${key || 'old'}.${domain}:8400/`
  }
  return {
    /** The environment's key. It is part of some storage keys, too. */
    host: key,
    mpShareType: production ? 0 : 2,
    hostName: root,
    apiAddress: `${root}divudodu/wxapi/`,
    restaurantAddress: `${root}vavavuredirer/wxapi/`,
    hbAddress: `${root}zazoverevezur/wxapi/`,
    walletAddress: `${root}qorwallet/wxapi/`,
    afterSaleAddress: `${root}qoraftersale/api/`,
    uploadAddress: `${root}qoraftersale/saas/api/`,
    commonurl: `${root}qorcommon/api/`,
    loginAddress: `${root}qorlogin/wxapi/`,
    uloginAddress: `${root}qorlogin/uniapi/`,
    loginPrefix: `${root}qorlogin`,
    creditCardPayProxyHost: root,
    withdrawalAddress: withdrawalHost ? `https://${withdrawalHost}/` : root,
    reddotPayUrlObtainAddress: `${root}payment/pay/doPayment`,
    wssAddress: sockets(),
    imgAddress: imageHost ? `https://${imageHost}/` : `${origin}/images/`,
    mapAddress: mapHost ? `https://${mapHost}/` : `${origin}/maps/`,
  }
}

export type Hosts = ReturnType<typeof hostsOf>

const settings = {
  domain: import.meta.env.VITE_SERVICE_DOMAIN,
  socketHost: import.meta.env.VITE_SOCKET_HOST,
  imageHost: import.meta.env.VITE_IMAGE_HOST,
  mapHost: import.meta.env.VITE_MAP_HOST,
  withdrawalHost: import.meta.env.VITE_WITHDRAWAL_HOST,
  origin: location.origin,
}

/** The hosts that every start begins with. */
export const firstHosts = hostsOf(productionKey, settings)

export const hostConfig = reactive({ ...firstHosts })

/** Moves the app to another environment until its next start. */
export function changeEnvironment(key: string) {
  storeText('storage_subdomain_key', key)
  Object.assign(hostConfig, hostsOf(key, settings))
}

/** The address of a picture that a record of the services names: a path on the image host, or a full address. */
export const pictureAt = ({ imgAddress }: Hosts, picture = '') =>
  /^(https?:|$)/.test(picture) ? picture : imgAddress + picture
export const pictureAddress = (picture?: string) => pictureAt(hostConfig, picture)

export const packageName = 'com.Vorlo.app'
