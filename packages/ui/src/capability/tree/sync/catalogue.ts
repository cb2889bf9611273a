// The textbook as a list of rows, its lessons, and the search through it.
import { clamp } from '#domain/numbers.ts'
import { editionLabelWithStage } from '#domain/textbooks.ts'
import type { SyncLesson, SyncSection, SyncStep, SyncVolume, TextbookSyncView } from '#service/api/textbookSyncApi.ts'
import { volumeKey } from '../../syncScope.ts'

/**
 * A lesson taken out of the view with its names already resolved, so that its step and volume
 * needn't be looked up again.
 */
export interface ActiveLesson {
  key: string
  lessonId: string
  volumeId: string
  version?: string
  lessonName: string
  volumeName: string
  unitName: string
}

/** Rows hold plain values only, so that a row that hasn't changed isn't drawn again. */
export type CatalogueRow = { id: string } & (
  | { kind: 'section'; label: string; isHere: boolean; isFlexible: boolean }
  | { kind: 'volume'; name: string; details: string; learned: number; units: number }
  | { kind: 'unit'; name: string; isDone: boolean }
  | { kind: 'lesson'; name: string; isDone: boolean; isLinked: boolean }
  | { kind: 'line' }
)

export interface CatalogueSearchHits {
  /** The ids of the rows to list; a lesson's is its key. */
  rows: Set<string>
  /**
   * Counts lessons without a requirement too, although `findLesson` would not open them.
   */
  lessonCount: number
}

/**
 * Serves as row id, as React key and as the remembered choice, for example "数学:数学下:l3". Changing
 * its form makes stored choices match nothing.
 */
export const lessonKey = (subject: string, step: SyncStep, lesson: SyncLesson): string =>
  `${subject}:${volumeKey(step)}:${lesson.id}`

export const lessonMemoryKey = (studentId: string, subject: string): string => `${studentId}|${subject}`

export const isMultiBook = (view: TextbookSyncView): boolean => view.books.length > 1

export const editionLabel = (view: TextbookSyncView, version: string | undefined): string =>
  version ? editionLabelWithStage(version, view.subject, view.stage) : ''

/**
 * A lesson without a basis is listed and can be found by a search, but is never the one that
 * opens.
 */
const isLinked = (lesson: SyncLesson) => Boolean(lesson.requirementBasis)
/**
 * The prefix keeps sections, volumes and units apart within one set of ids. A section goes by its
 * position, so rows and search must both number `view.sections` in the same way.
 */
const sectionId = (at: number) => `section ${at}`
const volumeId = (volume: SyncVolume) => `volume ${volumeKey(volume)}`
const unitId = (step: SyncStep) => `unit ${step.index}`

const volumeNamed = (view: TextbookSyncView, key: string) => view.volumes.find((volume) => volumeKey(volume) === key)
/**
 * The order is that of the section's own list. A key that names no volume is dropped, as the empty
 * array adds nothing to the result.
 */
const volumesIn = (view: TextbookSyncView, section: SyncSection) =>
  section.volumeIds.flatMap((key) => volumeNamed(view, key) ?? [])
/**
 * `start` and `end` are positions in `view.steps`, the end not included: a volume from 2 to 4
 * holds steps 2 and 3.
 */
const stepsIn = (view: TextbookSyncView, { start, end }: SyncVolume) => view.steps.slice(start, end)

/** Any of the view's lists may arrive as null. */
export const withLists = (view: TextbookSyncView): TextbookSyncView => ({
  ...view,
  subjects: view.subjects ?? [],
  books: view.books ?? [],
  volumes: view.volumes ?? [],
  sections: (view.sections ?? []).map((section) => ({ ...section, volumeIds: section.volumeIds ?? [] })),
  steps: (view.steps ?? []).map((step) => ({ ...step, lessons: step.lessons ?? [] })),
  total: view.total ?? 0,
})

/**
 * Builds the whole list and applies the hits last, so done marks and learned counts are the same
 * with and without a search.
 */
export function catalogueRows(
  view: TextbookSyncView,
  learned: number,
  pupilGrade: number | null,
  hits: CatalogueSearchHits | null,
): CatalogueRow[] {
  const rows: CatalogueRow[] = []
  const line = { id: 'line', kind: 'line' } as const
  view.sections.forEach((section, at) => {
    // A missing grade becomes null. `isHere` rules null out before comparing, or a section without
    // a grade would match a pupil without one.
    const { grade = null, gradeLabel } = section
    rows.push({
      id: sectionId(at),
      kind: 'section',
      label: gradeLabel || '无固定学期',
      isHere: grade !== null && grade === pupilGrade,
      isFlexible: grade === null && !gradeLabel,
    })
    for (const volume of volumesIn(view, section)) {
      const units = volume.end - volume.start
      // With a single book the edition is false and falls out before the parts are joined.
      const details = [
        isMultiBook(view) && editionLabel(view, volume.version),
        volume.scheduleLabel || '无固定学期',
        volume.unitCount ? `${volume.unitCount} 单元` : '未录单元',
      ]
      // `learned` counts within this volume: with 3 units learned, a volume from 0 to 2 has 2 and
      // one from 2 to 4 has 1.
      rows.push({
        id: volumeId(volume),
        kind: 'volume',
        name: volume.name,
        details: details.filter(Boolean).join(' · '),
        learned: clamp(learned - volume.start, 0, units),
        units,
      })
      for (const step of stepsIn(view, volume)) {
        const isDone = step.index < learned
        // The step whose index equals the count is the first one not yet learned, so the line goes
        // right before it.
        if (step.index === learned) rows.push(line)
        rows.push({ id: unitId(step), kind: 'unit', name: step.unitName || volume.name, isDone })
        for (const lesson of step.lessons) {
          const id = lessonKey(view.subject, step, lesson)
          rows.push({ id, kind: 'lesson', name: lesson.name, isDone, isLinked: isLinked(lesson) })
        }
      }
    }
  })
  // With 4 units the steps run from 0 to 3, so at 4 the loop has placed no line and it is added at
  // the end. An empty book gets none.
  if (view.total > 0 && learned === view.total) rows.push(line)
  // The line's id is never among the hits, so a search hides it.
  return hits ? rows.filter(({ id }) => hits.rows.has(id)) : rows
}

/** What matches takes everything below it along, and keeps everything above it in the list. */
export function searchCatalogue(view: TextbookSyncView, words: string): CatalogueSearchHits | null {
  if (!words) return null
  // Only the catalogue's text is put in lower case here; `words` must arrive that way. Missing
  // texts match nothing.
  const matches = (...texts: (string | null | undefined)[]) => texts.some((text) => text?.toLowerCase().includes(words))
  const hits = { rows: new Set<string>(), lessonCount: 0 }
  view.sections.forEach((section, at) => {
    for (const volume of volumesIn(view, section)) {
      const wholeVolume = matches(
        section.gradeLabel,
        volume.name,
        volume.scheduleLabel,
        editionLabel(view, volume.version),
      )
      for (const step of stepsIn(view, volume)) {
        const wholeStep = wholeVolume || matches(step.unitName)
        const lessons = step.lessons.filter(({ name }) => wholeStep || matches(name))
        // The headings are added after this check, so a volume in which nothing was found isn't
        // listed.
        if (!wholeStep && lessons.length === 0) continue
        // Each lesson found brings its section, volume and unit, and the set absorbs the repeats.
        hits.rows.add(sectionId(at)).add(volumeId(volume)).add(unitId(step))
        for (const lesson of lessons) hits.rows.add(lessonKey(view.subject, step, lesson))
        hits.lessonCount += lessons.length
      }
    }
  })
  return hits
}

/** The first lesson of the steps that has a requirement and whose key is wanted. */
export function findLesson(
  view: TextbookSyncView,
  isWanted: (key: string) => boolean,
  steps = view.steps,
): ActiveLesson | null {
  // The order of `steps` decides which lesson wins, which is what `lessonNearCursor` relies on.
  for (const step of steps) {
    for (const lesson of step.lessons) {
      const key = lessonKey(view.subject, step, lesson)
      if (!isLinked(lesson) || !isWanted(key)) continue
      // The step's own volume name stands in when the volume is unknown or unnamed, and the
      // volume's name in turn stands in for a missing unit name.
      const volumeName = volumeNamed(view, volumeKey(step))?.name || step.volumeName
      const names = { lessonName: lesson.name, volumeName, unitName: step.unitName || volumeName }
      return { key, lessonId: lesson.id, volumeId: step.volumeId, version: step.version || undefined, ...names }
    }
  }
  return null
}

/** The nearest unit above the line that has something to show, else the nearest below it. */
export function lessonNearCursor(view: TextbookSyncView, cursor: number): ActiveLesson | null {
  const line = clamp(cursor, 0, view.steps.length)
  // The part above the line is reversed so that the nearest unit comes first: with four steps and
  // the line at 2 the order is 1, 0, 2, 3. Lessons within a unit keep their order.
  return findLesson(view, () => true, [...view.steps.slice(0, line).reverse(), ...view.steps.slice(line)])
}

export function resolveActiveLesson(view: TextbookSyncView, remembered: string | undefined): ActiveLesson | null {
  if (!view.subject || !view.catalog) return null
  // A remembered lesson that has left the book or lost its requirement is not found, and the line
  // decides instead. An unknown cursor counts as 0, which searches from the first unit on.
  return findLesson(view, (key) => key === remembered) ?? lessonNearCursor(view, view.cursor ?? 0)
}
