import { defineStore } from 'pinia'
import { effectScope, reactive, type EffectScope } from 'vue'
import type { OrderRecord } from '@/app/orders'
import { uploader } from '@/app/services/upload'
import { usePhotos, type Photos } from '@/components/photos/usePhotos'
import type { Draft } from './requestForm'

const MAX_PHOTOS = 6
const upload = uploader({ base: 'uploadAddress', path: 'file/img/upload' })

interface DraftWithPhotos {
  draft: Draft
  photos: Photos
  scope: EffectScope
}

/** Unsent requests by order. They stay in memory and never on the device, since they hold personal data. */
export const useDrafts = defineStore('afterSaleDrafts', () => {
  const drafts = new Map<string, DraftWithPhotos>()

  function drop(orderId: string) {
    drafts.get(orderId)?.scope.stop()
    drafts.delete(orderId)
  }

  return {
    draftOf({ mobile = '', orderTransactionId }: OrderRecord) {
      const scope = effectScope(true)
      const entry =
        drafts.get(orderTransactionId)
        ?? scope.run(() => ({
          draft: reactive<Draft>({
            email: '',
            phone: mobile,
            problemId: '',
            appealId: '',
            description: '',
            address: '',
            claims: {},
          }),
          photos: usePhotos({ max: MAX_PHOTOS, upload }),
          scope,
        }))!
      drafts.set(orderTransactionId, entry)
      return entry
    },
    drop,
    $reset: () => [...drafts.keys()].forEach(drop),
  }
})
