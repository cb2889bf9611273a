/*
 * Turns the schedule of a volume into the value of a select option and back, and puts a choice
 * into the list of schedules. An option is three parts joined by bars: system, grade and term, or
 * the word "stage" with the stage. A choice replaces what was shown for the volume, and the list
 * is kept in the order of the volumes.
 */
import { entriesOfVolume } from '#plans/volumeLabels.ts'
import type { CatalogNode, VolumeSchedule } from '#service/api/textbookCatalogsApi.ts'

/**
 * Both ends are included: 10 and 12 give 10, 11 and 12.
 */
const grades = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, at) => first + at)

export const SCHEDULE_SYSTEM_GROUPS = [
  { system: 'five_four', grades: grades(1, 9) },
  { system: 'six_three', grades: grades(1, 9) },
  { system: null, grades: grades(10, 12) },
] as const

export function scheduleOptionValue(entry: Pick<VolumeSchedule, 'system' | 'grade' | 'term' | 'stage'> | undefined) {
  if (!entry) return ''
  // Grade 7 of six_three in the first term gives "six_three|7|up". An entry without a grade gives
  // its stage, as in "stage|senior|", with the last part empty.
  return entry.grade ? `${entry.system ?? 'none'}|${entry.grade}|${entry.term}` : `stage|${entry.stage}|`
}

/**
 * Reads back what scheduleOptionValue writes, with "none" as a null system. A choice made by hand
 * is marked as manual, whatever the source of the entry it replaces.
 */
function entryOfOption(volumeId: string, option: string): VolumeSchedule {
  const [key, place, term] = option.split('|')
  const when =
    key === 'stage'
      ? { system: null, grade: null, term: null, stage: place }
      : { system: key === 'none' ? null : key, grade: Number(place), term }
  return { volumeId, ...when, source: 'manual' } as VolumeSchedule
}

/** Replaces the entry that is shown, and any other of the new entry's system: a volume has one entry a system. */
export function setVolumeSchedule(
  schedules: VolumeSchedule[],
  volumes: CatalogNode[],
  volumeId: string,
  option: string,
) {
  // An empty option adds nothing, so it just removes the entry that is shown.
  const added = option ? [entryOfOption(volumeId, option)] : []
  const replaced = [...entriesOfVolume(schedules, volumeId).slice(0, 1), ...added].map(({ system }) => system ?? null)
  const kept = schedules.filter((entry) => entry.volumeId !== volumeId || !replaced.includes(entry.system ?? null))
  // An entry whose volume is not in the list gets -1 and is raised to 0, so it sorts along with
  // the first volume.
  const placeOf = (entry: VolumeSchedule) =>
    Math.max(
      0,
      volumes.findIndex(({ id }) => id === entry.volumeId),
    )
  // The sort is stable: within a volume the kept entries stay in their order and the new one comes
  // last.
  return [...kept, ...added].sort((one, other) => placeOf(one) - placeOf(other))
}
