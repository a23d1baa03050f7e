import { spawn } from 'node:child_process'
import { once } from 'node:events'
import sharp from 'sharp'

const [rate, length] = [15, 75]

/** The progress of something that repeats, from 0 to 1. Each has its own start. */
export const progress = (time: number, start: number, times: number) => ((time + start) * times) % 1

/** Makes a film of five seconds with ffmpeg. It repeats smoothly if its last frame leads to the first one. */
export async function makeFilm(file: string, frame: (time: number) => string) {
  const film = spawn(
    'ffmpeg',
    [
      '-y',
      '-f',
      'image2pipe',
      '-framerate',
      `${rate}`,
      '-i',
      '-',
      '-c:v',
      'libx264',
      '-preset',
      'veryslow',
      '-crf',
      '30',
      '-pix_fmt',
      'yuv420p',
      '-movflags',
      '+faststart',
      file,
    ],
    { stdio: ['pipe', 'ignore', 'ignore'] },
  )
  for (let i = 0; i < length; i++) {
    film.stdin.write(
      await sharp(Buffer.from(frame(i / length)))
        .png()
        .toBuffer(),
    )
  }
  film.stdin.end()
  await once(film, 'exit')
}
