// Makes the films of the mall with ffmpeg: npx tsx demo/mall/pictures/films/make.ts
import { join } from 'node:path'
import { makeFilm } from '../../../world/pictures/film.ts'
import { neighboursAt } from './neighbours.ts'
import { teaAt } from './tea.ts'

for (const [name, frame] of Object.entries({ neighbours: neighboursAt, tea: teaAt }))
  await makeFilm(join(import.meta.dirname, `${name}.mp4`), frame)
