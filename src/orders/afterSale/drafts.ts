import { defineStore } from 'pinia'
import { effectScope, reactive, type EffectScope } from 'vue'
import type { OrderRecord } from '@/app/orders'
import { uploader } from '@/app/services/upload'
import { usePhotos, type Photos } from '@/components/photos/usePhotos'
import type { Draft } from './requestForm'

const MOST_PHOTOS = 6
const upload = uploader({ base: 'uploadAddress', path: 'file/img/upload' })

interface Kept {
  draft: Draft
  photos: Photos
  scope: EffectScope
}

/** What the user has written about his orders and not sent yet. It is in memory alone, for it tells who he is. */
export const useDrafts = defineStore('afterSaleDrafts', () => {
  const kept = new Map<string, Kept>()

  function drop(orderId: string) {
    kept.get(orderId)?.scope.stop()
    kept.delete(orderId)
  }

  return {
    of({ mobile = '', orderTransactionId }: OrderRecord) {
      const scope = effectScope(true)
      const one =
        kept.get(orderTransactionId)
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
          photos: usePhotos({ max: MOST_PHOTOS, upload }),
          scope,
        }))!
      kept.set(orderTransactionId, one)
      return one
    },
    drop,
    $reset: () => [...kept.keys()].forEach(drop),
  }
})
