// Where a pupil stands at a requirement, computed from the answers.
import type { RequirementMastery } from '#api/textbookSyncApi.ts'
import { scoreLevel } from '#domain/dimensions.ts'
import { type Attempt, attemptsOf } from './attempts.ts'
import { FIRST_MASTERY, masteryOf } from './mastery.ts'
import { modesAt, type Requirement } from './syllabus.ts'

const answersAt = (studentId: string, { id }: Requirement): Attempt[] =>
  attemptsOf(studentId).filter(({ reqId }) => reqId === id)

/** The lowest difficulty with a way of examining whose latest answer wasn't perfect; the cap when none is left. */
export function tierOf(studentId: string, requirement: Requirement) {
  const answers = answersAt(studentId, requirement)
  for (let level = 1; ; level++) {
    const modes = modesAt(requirement, level).map((mode) => {
      const given = answers.filter(({ modeId }) => modeId === mode.modeId)
      return { ...mode, attempts: given.length, perfect: Boolean(given.at(-1)?.result.isPerfect) }
    })
    if (level === requirement.cap || modes.some(({ perfect }) => !perfect)) return { level, modes }
  }
}

/** The score is the one that verdicts show. Nothing before the first answer. */
export function standingAt(studentId: string, requirement: Requirement): RequirementMastery | undefined {
  const answers = answersAt(studentId, requirement)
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
