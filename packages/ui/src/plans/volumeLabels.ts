import { gradeLabel, SCHOOL_STAGE_LABELS, type SchoolStage, type SchoolSystem } from '#domain/school.ts'

export const VOLUME_TERMS = ['up', 'down'] as const
type VolumeTerm = (typeof VOLUME_TERMS)[number]
export const VOLUME_TERM_LABELS: Readonly<Record<VolumeTerm, string>> = { up: '上', down: '下' }

/** The stages that have textbook volumes. */
export const SCHOOL_STAGES = ['primary', 'junior', 'senior'] as const satisfies SchoolStage[]
type VolumeStage = (typeof SCHOOL_STAGES)[number]

const { primary, junior, senior } = SCHOOL_STAGE_LABELS
export const STAGE_LABELS: Readonly<Record<VolumeStage, string>> = { primary, junior, senior }
/** Marks a subject that lists editions of the senior stage only. */
export const SENIOR_ONLY_STAGE_LABELS = { senior } as const

export const CATALOG_SOURCE_LABELS = {
  official: '市教委用书目录',
  publisher: '出版社教材说明',
  parsed: '按册次名解析',
  manual: '人工录入',
} as const

/** When a volume is taught. */
export interface VolumeSchedule {
  /** Null for senior volumes, which are the same in both systems. */
  system: SchoolSystem | null
  /** Null when the source names only the stage. */
  grade: number | null
  term: VolumeTerm | null
  stage?: VolumeStage
  source: keyof typeof CATALOG_SOURCE_LABELS
}

export function volumeGradeLabel({ system, grade, stage }: VolumeSchedule): string | null {
  if (grade === null) return stage ? STAGE_LABELS[stage] : null
  return gradeLabel(system ?? 'six_three', grade)
}

export function volumeGradeTermLabel(schedule: VolumeSchedule): string | null {
  const label = volumeGradeLabel(schedule)
  return label && label + (schedule.term ? VOLUME_TERM_LABELS[schedule.term] : '')
}

export const entriesOfVolume = <Entry extends { volumeId: string }>(
  entries: readonly Entry[] | null | undefined,
  volumeId: string,
): Entry[] => (entries ?? []).filter((entry) => entry.volumeId === volumeId)
