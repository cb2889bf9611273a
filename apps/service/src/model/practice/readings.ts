// What pupils have answered to the passages: the records from which slices, progress, gradings and sums follow.
import type { ReadingReward, ReadingSentenceOutcome } from '#api/readingApi.ts'
import { hasHistory } from '#model/family/pupils.ts'
import { explain } from '#model/judge/sentenceExplanations.ts'
import { compareTranslation } from '#model/judge/translations.ts'
import { hasWords, plain } from '#model/judge/wording.ts'
import type { Passage } from '#seed/reading/shape.ts'
import { timeAgo } from '#server/days.ts'
import { perPupil } from '#server/store.ts'
import { countOf, rounded } from '#server/sums.ts'
import { isTranslated, requirePassage } from './readingPassages.ts'

export interface Texts {
  thought?: string
  translation?: string
}

export interface SentenceAnswer extends Texts {
  sentenceIndex: number
  at: string
  seconds?: number
  outcome: ReadingSentenceOutcome
  /** Its first grading failed. */
  isRetried?: boolean
}

/** The answers are those of sentences 1, 2, … without a gap. */
export interface Reading {
  answers: SentenceAnswer[]
  reward?: ReadingReward
}

export const questionOf = (passage: Passage, index: number) =>
  passage.questions.find((each) => each.sentenceIndex === index)!

const WHOLES = [
  [0.9, '整句的意思也说得完整'],
  [0.5, '整句的意思还可以说得更完整'],
  [0, '整句的意思还没有说出来'],
] as const

export function judge(
  passage: Passage,
  index: number,
  { thought = '', translation = '' }: Texts,
): ReadingSentenceOutcome {
  const slot = isTranslated(passage) ? ('translation' as const) : ('thought' as const)
  const mine = { thought, translation }[slot]
  if (!mine.trim()) return { grading: 'skipped' }
  if (!hasWords(mine)) return { grading: 'rejected', message: '作答里只有符号，没有可以评判的文字' }
  const question = questionOf(passage, index)
  const { keyPoints, reference } = question
  const asked = plain(passage.sentences[index - 1].text)
  const given = plain(mine)
  // What is copied is no translation. An answer may stand in the sentence, but only the youngest just have to find it there.
  const isCopied =
    slot === 'translation'
      ? asked.includes(given) && 2 * given.length > asked.length
      : given === asked && passage.gradeRange[0]! > 2
  const patterns = keyPoints.map(({ words }) => words)
  const { hits, score } =
    slot === 'translation' ? compareTranslation(mine, reference, patterns) : explain(mine, question)
  const points = keyPoints.map(({ text }, at) => ({ slot, text, hit: !isCopied && hits[at] }))
  const correctnessScore = isCopied ? 0 : rounded(score, 2)
  const [, whole] = WHOLES.find(([least]) => correctnessScore >= least)!
  const correctnessReason = isCopied
    ? '这是原句，要用自己的话说出来。'
    : `${points.length} 个考点答到了 ${countOf(points, ({ hit }) => hit)} 个，${whole}。`
  return { grading: 'ready', result: { correctnessScore, correctnessReason, correctnessKeyPoints: points } }
}

/** Passage, days back, sentences answered. */
const PAST_READINGS = [
  ['giant-turnip', 10, 5],
  ['congcong', 6, 4],
  ['loushi-ming', 19, 3],
  ['chun', 1, 4],
] as const

function pastReading(id: string, daysBack: number, count: number): Reading {
  const passage = requirePassage(id)
  const answers = passage.questions.slice(0, count).map(({ sentenceIndex, reference }) => {
    // Every third answer stops after its first clause.
    const mine = sentenceIndex % 3 ? reference : reference.split('，')[0]
    const texts = isTranslated(passage) ? { translation: mine } : { thought: mine }
    return { sentenceIndex, ...texts, at: timeAgo(daysBack, '21:00'), outcome: judge(passage, sentenceIndex, texts) }
  })
  return { answers }
}

/** By passage. */
export const readingsOf = perPupil(
  'readings',
  1,
  (studentId): Record<string, Reading> =>
    Object.fromEntries(
      (hasHistory(studentId) ? PAST_READINGS : []).map(([id, daysBack, count]) => [
        id,
        pastReading(id, daysBack, count),
      ]),
    ),
)

export const isRead = (studentId: string, passage: Passage): boolean =>
  readingsOf(studentId)[passage.id]?.answers.length === passage.sentences.length

/** From this score on a sentence counts as right. */
export const RIGHT_SENTENCE = 0.8

export const scoreOf = ({ outcome }: SentenceAnswer): number | undefined => outcome.result?.correctnessScore
