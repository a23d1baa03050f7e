import { defineStore } from 'pinia'
import { openInBrowser } from '@/kit/otherApps/browser'
import { endpoint } from '../services/http'

export const getServiceChat = endpoint<{}, { url?: string }>({
  base: 'apiAddress',
  get: 'whatsapp/customerservice/url',
  quiet: true,
})

export const useCustomerService = defineStore('customerService', {
  state: () => ({ chatAddress: '' }),
  actions: {
    async findChat() {
      const reply = await getServiceChat()
      if (reply.ok && reply.data?.url) this.chatAddress = reply.data.url
    },
    openChat() {
      if (this.chatAddress) openInBrowser(this.chatAddress)
    },
  },
})
