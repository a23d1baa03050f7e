import { expect, it, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import { photo } from '../../../tests/photo'
import { startApp } from '../../../tests/startApp'

const PATH = 'comment/img/upload'

async function addPhotos() {
  const app = await startApp()
  await app.signIn('91234567')
  const { uploader } = await import('@/app/services/upload')
  const { usePhotos } = await import('./usePhotos')
  const { default: PhotoPicker } = await import('./PhotoPicker.vue')
  let photos!: ReturnType<typeof usePhotos>
  app.show(
    defineComponent(() => {
      photos = usePhotos({ max: 3, upload: uploader({ base: 'hostName', path: `vavavuredirer/wxapi/${PATH}` }) })
      return () => h(PhotoPicker, { photos })
    }),
  )
  const field = await app.screen.findByLabelText('Add Photo')
  const pick = (...names: string[]) => app.user.upload(field, names.map(photo))
  const stored = () =>
    photos.paths.value.map((path) =>
      new TextDecoder().decode(app.demo.world.uploads.get(path)!.bytes.subarray(-'1.png'.length)),
    )
  return { ...app, photos, pick, stored }
}

it('photos are uploaded at once, in the order in which they were picked, and no more than allowed', async () => {
  const { demo, pick, screen, stored } = await addPhotos()
  demo.faults.set(PATH, { kind: 'delay', milliseconds: 100, times: 1 })
  await pick('1.png', '2.png', '3.png', '4.png')
  await screen.findByText('You can add up to 3 photos')
  await vi.waitFor(() => expect(stored()).toEqual(['1.png', '2.png', '3.png']))
  expect(screen.queryByLabelText('Add Photo')).toBeNull()
})

it('a photo whose upload failed is named, and can be sent again', async () => {
  const { demo, photos, pick, press, stored } = await addPhotos()
  demo.faults.set(PATH, { kind: 'drop', times: 1 })
  await pick('1.png')
  await vi.waitFor(() => expect(photos.photos.value[0]!.state).toBe('failed'))
  expect(photos.whyNotReady.value).toMatch(/^Photo 1 couldn't be uploaded/)
  await press('Try again')
  await vi.waitFor(() => expect(stored()).toEqual(['1.png']))
  expect(photos.whyNotReady.value).toBeUndefined()
})

it.each([
  ['removed', ({ press }: Awaited<ReturnType<typeof addPhotos>>) => press('Remove photo 1')],
  ['left with its page', ({ back }: Awaited<ReturnType<typeof addPhotos>>) => back()],
])('the upload of a photo that is %s is cancelled', async (_, leave) => {
  const app = await addPhotos()
  app.demo.faults.set(PATH, { kind: 'never' })
  const aborted = vi.spyOn(XMLHttpRequest.prototype, 'abort')
  await app.pick('1.png')
  await vi.waitFor(() => expect(app.demo.calls.some(({ path }) => path.endsWith(PATH))).toBe(true))
  await leave(app)
  await vi.waitFor(() => expect(aborted).toHaveBeenCalled())
  expect(app.photos.photos.value).toEqual([])
})
