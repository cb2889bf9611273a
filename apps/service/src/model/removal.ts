import { allSlices, doForGood } from '#server/store.ts'
import { allCreditLines } from './credits.ts'
import { accountOf, type Pupil } from './pupils.ts'
import { dropUnusedPhotos } from './unusedPhotos.ts'

/** Without what is called by the name, and without the records that have it in one of their fields. */
function without(value: unknown, name: RegExp): unknown {
  if (!value || typeof value !== 'object') return value
  const hasName = (text: unknown) => typeof text === 'string' && name.test(text)
  const isNamed = (entry: unknown) =>
    entry && typeof entry === 'object' && !Array.isArray(entry) ? Object.values(entry).some(hasName) : hasName(entry)
  const entries = Object.entries(value)
  const kept = entries
    .filter(([key, entry]) => !hasName(key) && !isNamed(entry))
    .map(([key, entry]) => [key, without(entry, name)] as const)
  if (kept.length === entries.length && kept.every(([, entry], at) => entry === entries[at][1])) return value
  return Array.isArray(value) ? kept.map(([, entry]) => entry) : Object.fromEntries(kept)
}

/**
 * Deletes a pupil with all that is stored under the ids of profile and account, in every slice there is. What belongs to
 * others has to lose the id before: the family's charges stay, or its balance would rise by them.
 */
export function removePupil({ _id: studentId }: Pupil): void {
  const ids = [studentId, accountOf(studentId)?.userId ?? studentId]
  const name = new RegExp(`(?<![\\w-])(${ids.join('|')})(?![\\w-])`)
  // A model may be at work for the child.
  doForGood(() => removeTraces(studentId, name))
}

function removeTraces(studentId: string, name: RegExp): void {
  const lines = allCreditLines()
  for (const [place, line] of lines.entries()) {
    if (line.studentId === studentId)
      lines[place] = { ...line, studentId: undefined, questionId: undefined, meta: undefined }
  }
  for (const slice of Object.values(allSlices())) {
    const rest = without(slice, name)
    if (rest === slice) continue
    for (const key of Object.keys(slice)) delete slice[key as keyof typeof slice]
    if (Array.isArray(slice)) slice.length = 0
    Object.assign(slice, rest)
  }
  dropUnusedPhotos()
}
