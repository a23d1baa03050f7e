import { locale } from '@/locale'
import { useSession } from '../session/store'
import { hostConfig } from './hostConfig'
import { readAnswer, type Answer, type EndpointSpec, type Reply } from './wire'

/** Where the services have put a file. */
export interface StoredFile {
  filePath: string
}

/** Sends a file and tells how many percent of it are out. The signal ends it. Its reply is the path of what was stored. */
export type Upload = (file: Blob, onProgress: (percent: number) => void, signal: AbortSignal) => Promise<Reply<string>>

/** In ms: so long a photo may take on a slow network. */
const PATIENCE = 180_000

/** Makes what sends files to one address of the services. */
export const uploader =
  ({ base, path }: { base: EndpointSpec['base']; path: string }): Upload =>
  async (file, onProgress, signal) => {
    const reply = readAnswer({ base }, await post(hostConfig[base] + path, file, onProgress, signal))
    const { filePath } = (reply.data ?? {}) as Partial<StoredFile>
    if (filePath) return { ok: true, data: filePath, message: '' }
    return reply.ok ? { ...reply, ok: false, reason: 'failed', code: '' } : reply
  }

/** Only this kind of request tells how much is out. */
const post = (url: string, file: Blob, onProgress: (percent: number) => void, signal: AbortSignal) =>
  new Promise<Answer>((give) => {
    const request = new XMLHttpRequest()
    request.open('POST', url)
    request.timeout = PATIENCE
    request.setRequestHeader('accessToken', useSession().accessToken)
    request.setRequestHeader('locale', locale.value)
    request.upload.addEventListener('progress', ({ loaded, total }) => onProgress(Math.round((loaded / total) * 100)))
    request.addEventListener('loadend', () => {
      give(request.status ? { status: request.status, text: request.responseText } : undefined)
    })
    signal.addEventListener('abort', () => request.abort())
    const form = new FormData()
    // Services may tell a picture by the end of its name.
    form.append('file', file, file.type.replace('/', '.'))
    request.send(form)
  })
