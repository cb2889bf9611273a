// Where a pupil stands at a requirement, computed from the answers.
import type { AttemptResult } from '#api/attemptsApi.ts'
import type { RequirementMastery } from '#api/textbookSyncApi.ts'
import { scoreLevel } from '#domain/dimensions.ts'
import { findRequirement, modesAt, type Requirement } from '#model/school/syllabus.ts'
import { slice } from '#server/store.ts'
import { groupsOf } from '#server/sums.ts'
import { type Attempt, allAttempts, attemptsAt } from './attempts.ts'
import { FIRST_MASTERY, masteryOf } from './mastery.ts'

interface Reached {
  level: number
  /** When an exam was last passed here. */
  passedAt?: string
}

const keyOf = (studentId: string, { id }: Requirement) => `${studentId} ${id}`

/** Who has passed no exam stands at the first tier. In a world from before the exams all stay where they were. */
const reached = slice(
  'tiers',
  1,
  (): Partial<Record<string, Reached>> =>
    Object.fromEntries(
      groupsOf(allAttempts(), ({ studentId, reqId }) => `${studentId} ${reqId}`).flatMap(([key, answers]) => {
        const [{ studentId, reqId }] = answers
        const requirement = findRequirement(reqId)
        return requirement ? [[key, reachedBefore(requirement, answers, masteryOf(studentId, reqId)?.score)]] : []
      }),
    ),
)

function reachedBefore(requirement: Requirement, answers: Attempt[], score = 0): Reached {
  let level = 1
  while (level < requirement.cap && modesDone(requirement, level, answers).every(({ perfect }) => perfect)) level++
  const isSolid = score >= 80
  return { level, passedAt: isSolid ? answers.findLast(({ result }) => result.isPerfect)?.createdAt : undefined }
}

const modesDone = (requirement: Requirement, level: number, answers: Attempt[]) =>
  modesAt(requirement, level).map((mode) => {
    // Mere practice shows nothing.
    const given = answers.filter(({ modeId, result }) => modeId === mode.modeId && result.evidenceStatus !== 'skipped')
    return { ...mode, attempts: given.length, perfect: Boolean(given.at(-1)?.result.isPerfect) }
  })

/** The difficulty that the pupil has reached, and its ways of examining. After a failed exam they are earned anew. */
export function tierOf(studentId: string, requirement: Requirement) {
  const { level } = reached()[keyOf(studentId, requirement)] ?? { level: 1 }
  const answers = attemptsAt(studentId, requirement.id)
  const failed = answers.findLastIndex(
    ({ result: { promotionResult: exam } }) => exam && !exam.passed && exam.fromLevel === String(level),
  )
  const modes = modesDone(requirement, level, answers.slice(failed + 1))
  const isDone = modes.every(({ perfect }) => perfect)
  return { level, modes, isDone, isExamDue: isDone && level < requirement.cap }
}

/** The way of examining that the next question stands for: one that is still open at the pupil's tier. */
export const openModeOf = (studentId: string, requirement: Requirement): string =>
  tierOf(studentId, requirement).modes.sort(
    (one, other) => Number(one.perfect) - Number(other.perfect) || one.attempts - other.attempts,
  )[0].modeId

/** Decides an exam by its verdict, and raises the tier. Nothing as long as nobody can tell whether the answer is right. */
export function sitExam(
  studentId: string,
  requirement: Requirement,
  { isCorrect, isPerfect: passed, evidenceStatus }: AttemptResult,
  passedAt: string,
): AttemptResult['promotionResult'] {
  const { level, isExamDue } = tierOf(studentId, requirement)
  if (!isExamDue || isCorrect === null || evidenceStatus === 'skipped') return undefined
  const next = passed ? level + 1 : level
  if (passed) reached()[keyOf(studentId, requirement)] = { level: next, passedAt }
  return { passed, fromLevel: String(level), toLevel: String(next) }
}

/** At the highest tier there is no exam: perfect answers in all ways count as one. */
export function examPassedAt(studentId: string, requirement: Requirement): string | undefined {
  const { level, isDone } = tierOf(studentId, requirement)
  return isDone && level === requirement.cap
    ? attemptsAt(studentId, requirement.id).findLast(({ result }) => result.isPerfect)?.createdAt
    : reached()[keyOf(studentId, requirement)]?.passedAt
}

/** The score is the one that verdicts show. Nothing before the first answer. */
export function standingAt(studentId: string, requirement: Requirement): RequirementMastery | undefined {
  const answers = attemptsAt(studentId, requirement.id)
  if (!answers.length) return undefined
  const { level, modes } = tierOf(studentId, requirement)
  const gate = { n: modes.filter(({ perfect }) => perfect).length, N: modes.length }
  const tier = { baseLevel: level, levelCap: requirement.cap, gate }
  const mastery = masteryOf(studentId, requirement.id)
  if (!mastery) return { score: null, ...tier }

  const latestFirst = answers.flatMap(({ result }) => (result.evidenceStatus === 'applied' ? [result] : [])).reverse()
  const lastWrong = latestFirst.findIndex(({ isCorrect }) => !isCorrect)
  return {
    score: mastery.score,
    level: scoreLevel(mastery.score),
    ...tier,
    masteryDetail: {
      source: 'evolution',
      initial: FIRST_MASTERY,
      evidenceCount: mastery.evidenceCount,
      combo: lastWrong < 0 ? latestFirst.length : lastWrong,
      confidence: mastery.confidence,
      recentE: latestFirst.slice(0, 5).flatMap(({ evidenceScore }) => evidenceScore ?? []),
      gaps: latestFirst[0].requirementMastery?.[0]?.gaps ?? [],
    },
  }
}
