import { randomUUID } from 'node:crypto'
import { type Context, Hono } from 'hono'
import type { BodyData } from 'hono/utils/body'
import type { StoredFile } from '@/app/services/upload'
import { forUsersOf } from '../server/answer.ts'
import { insist } from '../server/refusal.ts'
import type { World } from './world.ts'

interface Upload {
  bytes: Uint8Array<ArrayBuffer>
  type: string
}

const MAX_BYTES = 4_194_304

const noPicture = { en: 'This is no picture', zh: '请上传图片' }
const tooLarge = { en: 'The picture is too large', zh: '图片过大' }

/** The first bytes of each kind of picture. The file's own type isn't trusted. */
const beginnings: [type: string, beginning: RegExp][] = [
  ['image/jpeg', /^\xff\xd8\xff/],
  ['image/png', /^\x89PNG\r\n/],
  ['image/webp', /^RIFF....WEBP/s],
]
const typeOf = (bytes: Uint8Array) => {
  const beginning = String.fromCharCode(...bytes.subarray(0, 12))
  return beginnings.find(([, form]) => form.test(beginning))?.[0]
}

/** The pictures that users have uploaded, by their path in the image store. */
export const createUploads = () => new Map<string, Upload>()

export function uploadServices(world: World) {
  const store = forUsersOf(world)(async (c) => {
    // The user may cancel the upload.
    const { file } = await c.req.parseBody().catch((): BodyData => ({}))
    insist(file instanceof File && /\.(jpe?g|png|webp)$/i.test(file.name), noPicture)
    insist(file.size <= MAX_BYTES, tooLarge)
    const bytes = new Uint8Array(await file.arrayBuffer())
    const type = typeOf(bytes)
    insist(type, noPicture)
    const filePath = `uploads/${randomUUID()}`
    world.uploads.set(filePath, { bytes, type })
    return c.json({ code: '1', data: { filePath } satisfies StoredFile, message: '' })
  })
  return new Hono()
    .post('/vavavuredirer/wxapi/comment/img/upload', store)
    .post('/qoraftersale/saas/api/file/img/upload', store)
    .get('/images/uploads/:name', (c: Context) => {
      const upload = world.uploads.get(`uploads/${c.req.param('name')}`)
      return upload ? c.body(upload.bytes, 200, { 'content-type': upload.type }) : c.notFound()
    })
}
