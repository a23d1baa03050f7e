import { locale } from '@/locale'
import { sendInSession } from '../session/sendInSession'
import { useSession } from '../session/store'
import { hostConfig } from './hostConfig'
import { readAnswer, type Answer, type EndpointSpec, type Reply } from './wire'

/** The services' answer to an upload. */
export interface StoredFile {
  filePath: string
}

/** Uploads a file, and answers the path where it is stored. The signal cancels it. */
export type Upload = (file: Blob, onProgress: (percent: number) => void, signal: AbortSignal) => Promise<Reply<string>>

/** How long a photo may take on a slow network, in ms. */
const LONGEST_UPLOAD = 180_000

/** Makes the function that uploads files to one address of the services. */
export const uploader =
  ({ base, path }: { base: EndpointSpec['base']; path: string }): Upload =>
  async (file, onProgress, signal) => {
    const reply = await sendInSession(async () =>
      readAnswer({ base }, await post(hostConfig[base] + path, file, onProgress, signal)),
    )
    const { filePath } = (reply.data ?? {}) as Partial<StoredFile>
    if (filePath) return { ok: true, data: filePath, message: '' }
    return reply.ok ? { ...reply, ok: false, reason: 'failed', code: '' } : reply
  }

/** Sends a file by an `XMLHttpRequest`, since `fetch` doesn't report the progress. */
const post = (url: string, file: Blob, onProgress: (percent: number) => void, signal: AbortSignal) =>
  new Promise<Answer>((resolve) => {
    const request = new XMLHttpRequest()
    request.open('POST', url)
    request.timeout = LONGEST_UPLOAD
    request.setRequestHeader('accessToken', useSession().accessToken)
    request.setRequestHeader('locale', locale.value)
    request.upload.addEventListener('progress', ({ loaded, total }) => onProgress(Math.round((loaded / total) * 100)))
    request.addEventListener('loadend', () => {
      resolve(request.status ? { status: request.status, text: request.responseText } : undefined)
    })
    signal.addEventListener('abort', () => request.abort())
    const form = new FormData()
    // Services may recognise a picture by the ending of its name.
    form.append('file', file, file.type.replace('/', '.'))
    request.send(form)
  })
