/*
 * Reads and moves a pupil's place in the textbook of a subject, and fetches the requirements
 * behind its lessons. A view carries the whole line: sections group volumes by `volumeId`, volumes
 * cover ranges of steps, and steps hold the lessons whose ids the requirement calls take. Saving a
 * place answers with a fresh view, so the caller can put it in place of the old one without
 * another request.
 */
import { get, getList, put } from './http.ts'
import { param, path } from './path.ts'
import type { RequirementScope } from './practiceApi.ts'
import { given, joinQuery, listParams, listQuery } from './query.ts'

/** An edition for which the backend holds a textbook catalogue. */
export type CatalogueVersionRow = { subject: string; version: string; stages: string[] }

export type SubjectRequirementGroup = {
  part: string
  stage: string
  domain: string
  topic: string
  grades?: string
  items: { reqId: string; shortName: string; text: string; kind: 'academic' | 'content'; childNo?: string }[]
}

export type SyncSubjectEntry = {
  subject: string
  version: string
  versionLabel?: string
  versionLabels?: string[]
  versionSource?: 'default' | (string & {})
  catalogId?: string
}

export type SyncVolume = {
  volumeId: string
  version?: string
  name: string
  scheduleLabel?: string
  unitCount: number
  /** The volume's steps run from `start` to the one before `end`. */
  start: number
  /**
   * A volume with `start` 4 and `end` 10 covers steps 4 to 9, so `end - start` gives its 6 units.
   */
  end: number
}

export type SyncSection = { grade: number | null; gradeLabel: string | null; stage?: string; volumeIds: string[] }

export type SyncLesson = { id: string; name: string; requirementBasis: 'lesson' | 'unit' | null }

export type SyncStep = {
  index: number
  volumeId: string
  version?: string
  volumeName: string
  unitName?: string
  lessons: SyncLesson[]
}

export type TextbookSyncView = {
  subject: string
  subjects: SyncSubjectEntry[]
  catalog: { id: string; version: string; versionLabel: string } | null
  books: { version: string; catalogId: string }[]
  volumes: SyncVolume[]
  sections: SyncSection[]
  /** One for each unit, in the order of learning. */
  steps: SyncStep[]
  total: number
  /** Number of steps learned; null when it can't be told. */
  cursor: number | null
  progressReason?: string
  /** Set when the line was last moved by hand. */
  manualCursor?: number | null
  grade?: number
  stage?: string
  schedulesEmpty?: boolean
  today?: { monthHint?: string }
}

export type RequirementContract = {
  level: string
  gradeCap: string
  canDo: string[]
  notYet: string[]
  basis?: string
}

/** `source` "band" tells of the current tier, any other of how the mastery came about. */
export type MasteryDetail = {
  source: 'band' | (string & {})
  k?: number
  numerator?: number
  denominator?: number
  elements?: { modeId: string; elementText: string; typeLabel: string; perfect: boolean; attempted: boolean }[]
  directions?: { i: number; canDoText: string; score: number; level: string }[]
  initial?: number
  evidenceCount?: number
  combo?: number
  confidence?: number
  recentE?: number[]
  gaps?: string[]
}

/**
 * A null `score` or `baseLevel` is not the same as 0, so test for null and not for a falsy value.
 */
export type RequirementMastery = {
  score: number | null
  level?: string
  baseLevel: number | null
  levelCap?: number
  gate?: { n: number; N: number }
  masteryDetail?: MasteryDetail
}

export type LessonRequirement = {
  unitId?: string
  /**
   * The third value is 'none' here but null in `SyncLesson.requirementBasis`, so comparing the two
   * directly fails for that case.
   */
  basis?: 'lesson' | 'unit' | 'none'
  note?: string
  source?: string
  content: { role?: string; text: string; childNo?: string; reqId?: string; shortName?: string }[]
  academic: { reqId: string }[]
  reqIds: string[]
  /**
   * A lookup with an unknown key gives undefined at run time, even where the type of the record
   * promises a value.
   */
  contracts: Record<string, RequirementContract>
  elements: Record<string, { directions: { i: number; canDoText: string; elements: string[] }[] }>
  mastery: Record<string, RequirementMastery>
  /** By exam mode. */
  modeStats: Record<string, { attempts: number; perfect: number }>
}

export type RequirementScopeSummary = {
  resolved: boolean
  reqIds: string[]
  items: { reqId: string; shortName: string }[]
  notes: Record<string, { points: string[]; pitfalls: string[] }>
  notesTotal: number
  subject?: string
  gradeLabel?: string
  lessonCount?: number
}

/**
 * `unitIndex` starts again in each volume, while the view's `cursor` counts over all steps: two
 * units learned in the second volume, after a first one of ten, make a `unitIndex` of 2 but a
 * `cursor` of 12.
 */
export type SyncProgress = {
  subject: string
  catalogId: string
  volumeId: string
  /** Units learned within that volume. */
  unitIndex: number
}

type LessonRef = { subject: string; volumeId: string; lessonId: string; version?: string }

export const textbookSyncApi = {
  catalogVersions: () => getList<CatalogueVersionRow>(path`/textbook-sync/catalog-versions`),
  subjectRequirements: (subject: string) =>
    get<{ groups: SubjectRequirementGroup[] }>(path`/textbook-sync/requirements?subject=${subject}`),
  // The answer names its own `subject`, so a caller that passes none can read there which one it
  // got.
  view: (studentId: string, subject?: string, version?: string) =>
    get<TextbookSyncView>(path`/textbook-sync/${studentId}${listQuery({ subject, version })}`),
  /** Without progress the learned line follows grade and month again. */
  save: (studentId: string, progress: { subject: string; progress: SyncProgress | null }, version?: string) =>
    put<TextbookSyncView>(
      path`/textbook-sync/${studentId}${joinQuery(version && param`version=${version}`)}`,
      progress,
    ),
  // `version` joins the query only when it is filled. Spreading undefined or an empty text adds no
  // property, whereas handing undefined to URLSearchParams would send the text
  // `version=undefined`.
  lessonRequirement: (studentId: string, { subject, volumeId, lessonId, version }: LessonRef) =>
    get<LessonRequirement>(
      path`/textbook-sync/${studentId}/lesson-requirement?${new URLSearchParams({
        subject,
        volumeId,
        lessonId,
        ...(version && { version }),
      })}`,
    ),
  // Picks the scope apart field by field, so a field added to `RequirementScope` is sent only once
  // it is named both in this pattern and in the query below.
  requirementScope: (
    studentId: string,
    { scopeType, reqId, lessonId, unitId, volumeId, grade, subject }: RequirementScope,
  ) =>
    get<RequirementScopeSummary>(
      path`/textbook-sync/${studentId}/requirement-scope?${listParams({
        scopeType,
        reqId,
        lessonId,
        unitId,
        volumeId,
        grade: given(grade),
        subject,
      })}`,
    ),
}
