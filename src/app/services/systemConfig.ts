import { defineStore } from 'pinia'
import { isText } from '@/kit/device/storage'
import { hostConfig } from './hostConfig'

/** The operator's settings for one country. */
export interface SystemConfig {
  currencySign: string
  consumeTaxRate: number | string
  /** By city. */
  minOrderAmount?: Record<string, number>
  /** The city for users whose city isn't known. */
  city: string
}

const countryCodes = ['CN', 'SG', 'MY', 'VN', 'KH', 'MM', 'ID'] as const
export type CountryCode = (typeof countryCodes)[number]

export type SystemConfigAnswer = { [Code in CountryCode]?: SystemConfig } & { activeGroupWidget?: string }

/** The operator's settings. Those of the last start are used until the new ones have loaded. */
export const useSystemConfig = defineStore('systemConfig', {
  state: () => ({
    countries: {} as Record<string, SystemConfig>,
    /** The cities where home has a button for group orders, in one text. */
    activeGroupWidget: '',
  }),
  actions: {
    take({ activeGroupWidget, ...answer }: SystemConfigAnswer) {
      this.countries = Object.fromEntries(countryCodes.flatMap((code) => (answer[code] ? [[code, answer[code]]] : [])))
      if (activeGroupWidget) this.activeGroupWidget = activeGroupWidget
    },
  },
  kept: {
    key: `system-config-${hostConfig.host}`,
    isSound: ({ countries, activeGroupWidget }) =>
      isText(activeGroupWidget) && Object.values(countries).every(({ currencySign }) => isText(currencySign)),
  },
  keptAtSignOut: ({ activeGroupWidget, countries }) => ({ activeGroupWidget, countries }),
})
