import type { CapabilityDelta } from '#api/attemptsApi.ts'
import type { CapabilityDimension } from '#api/capabilityApi.ts'
import type { GradeAdvanceDecay } from '#api/capabilityTuningApi.ts'
import {
  CAPABILITY_DECAY_DEFAULT,
  CAPABILITY_DIMENSIONS,
  CAPABILITY_SATURATION_K_DEFAULT,
  type DimensionName,
  isProcessDimension,
} from '#domain/dimensions.ts'
import { findPupil, type Pupil, writesLittle } from '#model/family/pupils.ts'
import { type Penalty, penaltiesOf, studySecondsOf } from '#model/family/studyTime.ts'
import { plain, plainAnalysisOf } from '#model/judge/wording.ts'
import { bookOf, lessonsIn } from '#model/school/pupilBook.ts'
import { type Dated, type Span, today, within } from '#server/days.ts'
import { isFigures } from '#server/quantities.ts'
import { perPupil, slice } from '#server/store.ts'
import { countOf, rounded, sumOf } from '#server/sums.ts'
import { readSentencesOf } from './answers.ts'
import { type Attempt, attemptsOf } from './attempts.ts'
import type { Question } from './questions.ts'

/** What the answer and what the reasoning tell of, by subject. */
const SHOWN_IN: Partial<Record<string, [answer: DimensionName, reasoning: DimensionName]>> = {
  数学: ['计算能力', '逻辑推理'],
  物理: ['计算能力', '理解力'],
  语文: ['阅读能力', '语言表达'],
  英语: ['记忆力', '理解力'],
  生物: ['理解力', '逻辑推理'],
  历史: ['记忆力', '阅读能力'],
  地理: ['空间想象', '理解力'],
  道法: ['理解力', '语言表达'],
}

const BY_THINKING = ['理解力', '逻辑推理'] as const

const dimensionsShownIn = (subject: string) => SHOWN_IN[subject] ?? BY_THINKING

/** A result was worked out; what is chosen may rest on a calculation of the solution, such as "v = 20" or "x(x − 2)". */
const isCalculated = (question: Question): boolean =>
  isFigures(plain(question.answer)) || /= ?[-−]?\d|[\w)]\(|算/.test(plainAnalysisOf(question))

/** Like those of its subject, but what takes no calculation tells nothing of that. */
export function dimensionsShownBy(question: Question) {
  const shown = dimensionsShownIn(question.subject)
  return shown[0] === '计算能力' && !isCalculated(question) ? BY_THINKING : shown
}

/** What a score from 0 to 1 changes in a dimension; a harder question changes more. */
export const deltaOf = (score: number, factor = 1): number => rounded((score - 0.45) * 1.3 * factor) || 0.1

export const dimensionIdOf = (name: string): string => `dim-${CAPABILITY_DIMENSIONS.indexOf(name as DimensionName) + 1}`

/** The constant as of the operators' last recomputation. */
export const scoring = slice('capabilityScoring', 2, () => ({ k: CAPABILITY_SATURATION_K_DEFAULT }), {
  2: ({ k }: { k: number }) => ({ k }),
})

/** What operators saved, by its key. */
export const savedConstants = slice(
  'capabilityConstants',
  1,
  (): Partial<Record<string, object>> & {
    capability_grade_advance_decay?: GradeAdvanceDecay
    capability_score_saturation_k?: { value: number }
  } => ({}),
)

/** The school years that the pupil has begun, each with the factors of its day. */
const yearsBegun = perPupil('schoolYearsBegun', 1, (): (GradeAdvanceDecay & { day: string })[] => [])

export function lowerForNewYear(studentId: string): void {
  const decay = savedConstants().capability_grade_advance_decay
  yearsBegun(studentId).push({ default: CAPABILITY_DECAY_DEFAULT, byDimension: {}, ...decay, day: today() })
}

/** What the changes up to a day add up to, as a score at its end. */
export function scoreOfChanges(studentId: string, sum: number, dimension: string, to = today()): number {
  const factors = yearsBegun(studentId).flatMap(({ day, byDimension, default: usual }) =>
    day <= to ? Math.min(1, byDimension[dimension] ?? usual) : [],
  )
  const decay = factors.reduce((product, factor) => product * factor, 1)
  return rounded(50 + 50 * Math.tanh(scoring().k * decay * sum))
}

export interface DimensionChange extends Pick<CapabilityDelta, 'dimension' | 'delta' | 'basis'>, Dated {
  /** The answer that showed it, to a question or to a sentence; focus is also lost without one. */
  shownBy?: Pick<Attempt, 'reqId' | 'topic'> & Partial<Pick<Attempt, 'questionId'>>
}

const PENALTY_BASIS: Record<Penalty['kind'], string> = {
  distraction: '学习时切出窗口,或没做完就离开。',
  'end-study': '没有学满今日时长就结束学习。',
}

let homeworkOf = (_studentId: string): Dated[] => []

/** For the room that keeps what pupils hand in on paper. */
export const readHomeworkFrom = (source: typeof homeworkOf): void => {
  homeworkOf = source
}

/** Less is a look at a training, and no practice. */
const SECONDS_TO_BEGIN = 30

/** Whoever has studied in any way or handed in homework has a portrait, though neither moves a score. */
const hasBegun = (studentId: string, span: Span): boolean =>
  studySecondsOf(studentId, span) >= SECONDS_TO_BEGIN || homeworkOf(studentId).some(({ day }) => within(span, day))

/** Oldest first. A penalty belongs to no subject. */
export function dimensionChangesOf(studentId: string, span?: Span, subject?: string): DimensionChange[] {
  const shown = attemptsOf(studentId, span, subject).flatMap((attempt) =>
    (attempt.result.capabilityDeltas ?? []).map(({ dimension, delta, basis }) => {
      const { createdAt, day } = attempt
      return { dimension, delta, basis, createdAt, day, shownBy: attempt }
    }),
  )
  // What is understood of a sentence shows as much as an answer in words does.
  const read = readSentencesOf(studentId, span, subject).flatMap((shownBy) => {
    const { subject, createdAt, day, result } = shownBy
    const basis = result.isCorrect ? '逐句精读,这一句的意思说准了。' : '逐句精读,这一句的意思还没有说全。'
    const delta = deltaOf(result.correctnessScore ?? 0)
    return dimensionsShownIn(subject).map((dimension) => ({ dimension, delta, basis, createdAt, day, shownBy }))
  })
  const taken = (subject ? [] : penaltiesOf(studentId, span)).map(({ kind, points, createdAt, day }) => {
    return { dimension: '专注力', delta: points, basis: PENALTY_BASIS[kind], createdAt, day }
  })
  return [...shown, ...read, ...taken].sort((one, other) => one.createdAt.localeCompare(other.createdAt))
}

/** What is taught in the pupil's school year, by subject; nothing for a student. */
function yearOf(pupil: Pupil): [subject: string, reqIds: string[]][] {
  const enabled = (pupil.subjects ?? []).filter((entry) => entry.enabled !== false && pupil.stage !== 'university')
  return enabled.map(({ subject }) => {
    const lessons = lessonsIn(bookOf(pupil, subject).volumes.filter(({ grade }) => grade === pupil.grade))
    return [subject, lessons.map(({ requirement }) => requirement.id)]
  })
}

/** The eleven dimensions as they stand now, or at the end of the day `to`. */
export function dimensionsOf(studentId: string, to?: string): CapabilityDimension[] {
  const all = dimensionChangesOf(studentId, { to })
  const pupil = findPupil(studentId)
  const year = yearOf(pupil)
  return CAPABILITY_DIMENSIONS.map((name) => {
    const changes = all.filter(({ dimension }) => dimension === name)
    const sum = rounded(sumOf(changes, ({ delta }) => delta))
    // What only reasoning shows is no part of a small child's year, unless the child gives reasons all the same.
    const isAnswerOnly = writesLittle(pupil) && !changes.length
    const pool = year.flatMap(([subject, reqIds]) => {
      const [ofAnswer, ofReasoning] = dimensionsShownIn(subject)
      return name === ofAnswer || (name === ofReasoning && !isAnswerOnly) ? reqIds : []
    })
    const practised = new Set(changes.map(({ shownBy }) => shownBy?.reqId))
    // The first to be filled, so that the portrait isn't empty. Beside other scores it would stand as the weakest.
    const assessed = changes.length > 0 || (name === '专注力' && !all.length && hasBegun(studentId, { to }))
    return {
      dimensionId: dimensionIdOf(name),
      name,
      gradeScore: assessed ? scoreOfChanges(studentId, sum, name, to) : null,
      assessed,
      confidence: rounded(changes.length / (changes.length + 80), 2),
      gradePoolKnown: true,
      gradeTotalCount: pool.length,
      gradeCoveredCount: countOf(pool, (reqId) => practised.has(reqId)),
      gradeEvidenceCount: changes.length,
      ...(isProcessDimension(name) && { deltaAccum: sum }),
    }
  })
}
