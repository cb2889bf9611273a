// The pictures of questions that operators took into the bank. They belong to no family.
import { entryOf } from '#domain/lookup.ts'
import { type Bytes, bytesOfDataUrl } from '#server/answer.ts'
import { growing } from '#server/store.ts'

/** Data URLs, by image id. */
const figures = growing('importedFigures', 1, (): Record<string, string> => ({}), {}, 1)

/** How the data of each kind begins in base64: files may name another kind, or none. */
const BEGINNINGS = {
  'image/png': 'iVBORw0KGgo',
  'image/jpeg': '/9j/',
  'image/gif': 'R0lGOD',
  'image/webp': 'UklGR',
  'image/svg+xml': 'PHN2Zy',
}

/** The picture as a data URL. It comes as one, or as bare base64, alone or in a field of a record. */
export function pictureIn(entry: unknown): string | undefined {
  const fields = typeof entry === 'string' ? [entry] : Object.values(entry ?? {})
  for (const field of fields) {
    const data = String(field).replace(/^data:[^,]*;base64,/, '')
    const type = Object.entries(BEGINNINGS).find(([, beginning]) => data.startsWith(beginning))?.[0]
    if (type) return `data:${type};base64,${data}`
  }
}

/** Keeps them all, and gives the id of the first. */
export function keepFigures(questionId: string, pictures: string[]): string | undefined {
  const idOf = (place: number) => `${questionId}-figure-${place + 1}`
  for (const [place, picture] of pictures.entries()) figures()[idOf(place)] = picture
  return pictures.length ? idOf(0) : undefined
}

export const importedFigure = (imageId: string): Bytes | undefined => bytesOfDataUrl(entryOf(figures(), imageId))
