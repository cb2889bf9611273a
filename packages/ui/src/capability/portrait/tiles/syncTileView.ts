/*
 * Turns the textbook sync answer into what the front and back of one portrait tile show. The
 * result has one of three shapes: empty when no catalogue or volume is set, stale when there is no
 * cursor, and data otherwise. In the data case the cursor becomes a whole unit index over the
 * entire course, that index picks a volume, and the progress figures are then counted from the
 * start of that volume.
 */
import { subjectOrPending } from '#domain/examPapers.ts'
import { entryOf } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'
import { dotted } from '#domain/texts.ts'
import type { TextbookSyncView } from '#service/api/textbookSyncApi.ts'
import { type BackView, emptyBack, sumOf } from './portraitTiles.ts'

/** Why the place in the book is lost. */
const LOST_PLACE_NOTES: Readonly<Record<string, string>> = {
  'stale-catalog': '换过教材版本，原进度已作废',
  'unknown-volume': '原来那册不在当前版本里',
  'out-of-range': '目录改过，进度超出了范围',
}

interface SyncData extends BackView {
  mode: 'data'
  window: string
  /** Units of the book at hand. */
  done: number
  units: number
  bookLine: string
  lessonLine: string
}

interface SyncStale extends BackView {
  mode: 'stale'
  note: string
  lessonLine: string
}

export type SyncView = SyncData | SyncStale | (ReturnType<typeof emptyBack> & { note: string; lessonLine: string })

export function syncTileView(answer: TextbookSyncView | null): SyncView {
  const { catalog, cursor, progressReason, subject } = answer ?? {}
  const volumes = answer?.volumes ?? []
  const steps = answer?.steps ?? []
  const first = volumes[0]
  if (!catalog || !first) return { ...emptyBack('去设置教材版本'), note: '还没有设置教材版本', lessonLine: '' }

  const lessons = sumOf(steps, (step) => step.lessons?.length)
  // Only a missing cursor counts as lost; a cursor of 0 is a real place and goes on to the data
  // view.
  if (cursor === null || cursor === undefined) {
    return {
      mode: 'stale',
      figs: [],
      keyLine: null,
      note: entryOf(LOST_PLACE_NOTES, progressReason) ?? '按年级推算不出位置，去教材同步里手动定位',
      lessonLine: lessons > 0 ? `全科 ${lessons} 课时` : '',
      exit: '去教材同步定位',
    }
  }

  const total = answer?.total ?? 0
  // The `|| 0` turns NaN into 0 before clamping. A cursor of 12.9 with a total of 20 gives place
  // 12.
  const place = clamp(Math.floor(cursor) || 0, 0, total)
  // `end` is exclusive, so a finished book matches no volume: place 20 of 20 falls to the last
  // volume, and a place in a gap between volumes falls to the first.
  const current = volumes.find(({ start, end }) => start <= place && place < end)
  const volume = current ?? (place >= total ? volumes.at(-1)! : first)
  const units = Math.max(0, volume.end - volume.start)
  // Place 12 in a volume from 8 to 20 gives 4 of 12 units.
  const done = clamp(place - volume.start, 0, units)
  const step = steps.find(({ index }) => index === place)
  const covered = sumOf(
    steps.filter(({ index }) => index < place),
    (passed) => passed.lessons?.length,
  )
  const stepText = step && dotted(step.unitName || step.volumeName, step.lessons?.[0]?.name)
  return {
    mode: 'data',
    window: `本册 · ${subjectOrPending(subject)}`,
    done,
    units,
    bookLine: stepText || volume.scheduleLabel || volume.name,
    lessonLine: lessons > 0 ? `共 ${lessons} 课时` : '',
    figs: [
      { value: units, label: '本册单元' },
      { value: lessons, label: '全科课时' },
      { value: covered, label: '已覆盖' },
    ],
    keyLine: dotted(
      catalog.versionLabel || catalog.version,
      volume.name,
      `第 ${volumes.indexOf(volume) + 1} / ${volumes.length} 册`,
    ),
    exit: done >= units && units > 0 ? '去学下一册' : '去教材同步',
  }
}
