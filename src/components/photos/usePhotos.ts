import { computed, onScopeDispose, reactive, ref } from 'vue'
import { pictureAddress } from '@/app/services/hostConfig'
import type { Upload } from '@/app/services/upload'
import { showToast } from '@/kit/dialogs'
import { pictureToSend } from '@/kit/media/pictureToSend'
import { t } from '@/locale'

export interface Photo {
  id: number
  /** The address of the picture. Empty until the phone has read it. */
  preview: string
  /** Of the upload, in per cent. */
  progress: number
  state: 'uploading' | 'done' | 'failed'
  /** Where the services have stored it. Empty until then. */
  path: string
}

interface PhotosOptions {
  max: number
  /** The services refuse larger photos. */
  maxBytes?: number
  /** The paths of photos that were added before. */
  stored?: string[]
  upload: Upload
}

export type Photos = ReturnType<typeof usePhotos>

let count = 0

/** The photos that the user adds to something. Each is uploaded at once. Leaving the page cancels running uploads. */
export function usePhotos({ max, maxBytes = Infinity, stored = [], upload }: PhotosOptions) {
  const photos = ref(
    stored.map((path): Photo => ({ id: ++count, preview: pictureAddress(path), progress: 100, state: 'done', path })),
  )
  const isUploading = computed(() => photos.value.some(({ state }) => state === 'uploading'))
  const pictures = new Map<number, Blob>()
  const removals = new Map<number, AbortController>()

  function add(files: File[]) {
    const room = max - photos.value.length
    if (files.length > room) showToast(t('photos.most', { count: max }))
    for (const file of files.slice(0, room)) void addOne(file)
  }

  async function addOne(file: File) {
    const photo = reactive<Photo>({ id: ++count, preview: '', progress: 0, state: 'uploading', path: '' })
    const removal = new AbortController()
    removals.set(photo.id, removal)
    photos.value.push(photo)
    const picture = await pictureToSend(file)
    if (removal.signal.aborted) return
    if (!picture || picture.size > maxBytes) {
      remove(photo)
      showToast(t(picture ? 'photos.tooLarge' : 'photos.unreadable'))
      return
    }
    pictures.set(photo.id, picture)
    photo.preview = URL.createObjectURL(picture)
    await send(photo)
  }

  async function send(photo: Photo) {
    Object.assign(photo, { state: 'uploading', progress: 0 })
    const { signal } = removals.get(photo.id)!
    const reply = await upload(
      pictures.get(photo.id)!,
      (percent) => {
        photo.progress = percent
      },
      signal,
    )
    if (signal.aborted) return
    Object.assign(photo, reply.ok ? { state: 'done', path: reply.data } : { state: 'failed' })
    if (reply.reason === 'refused' && reply.message) showToast(reply.message)
  }

  function remove({ id, preview }: Photo) {
    photos.value = photos.value.filter((photo) => photo.id !== id)
    removals.get(id)?.abort()
    removals.delete(id)
    pictures.delete(id)
    URL.revokeObjectURL(preview)
  }

  onScopeDispose(() => photos.value.forEach(remove))

  return {
    photos,
    isFull: computed(() => photos.value.length >= max),
    isUploading,
    /** Why the photos can't be sent yet, in words for the user. A photo that failed isn't left out without a word. */
    whyNotReady: computed(() => {
      if (isUploading.value) return t('asale.b1')
      const failed = photos.value.findIndex(({ state }) => state === 'failed')
      return failed === -1 ? undefined : t('photos.failed', { number: failed + 1 })
    }),
    /** Of the photos that are stored. */
    paths: computed(() => photos.value.flatMap(({ path }) => path || [])),
    add,
    retry: (photo: Photo) => {
      if (photo.state === 'failed') void send(photo)
    },
    remove,
  }
}
