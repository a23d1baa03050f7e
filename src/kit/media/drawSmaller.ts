/** A worker, so that the screen doesn't freeze while a large picture is drawn. */
addEventListener('message', ({ data: { picture, scale } }: MessageEvent<{ picture: ImageBitmap; scale: number }>) => {
  // Rounded up, since a narrow strip would get no width at all.
  const width = Math.ceil(picture.width * scale)
  const height = Math.ceil(picture.height * scale)
  const canvas = new OffscreenCanvas(width, height)
  const context = canvas.getContext('2d')!
  // JPEG turns transparent parts black.
  context.fillStyle = '#fff'
  context.fillRect(0, 0, width, height)
  context.imageSmoothingQuality = 'high'
  context.drawImage(picture, 0, 0, width, height)
  canvas.convertToBlob({ type: 'image/jpeg', quality: 0.85 }).then(
    (drawn) => postMessage(drawn),
    () => postMessage(undefined),
  )
})
