// What pupils have answered to the passages. Slices, progress, gradings and rewards all follow from the answers.
import type { PlanTask } from '#api/plansApi.ts'
import type { ReadingFeedback, ReadingReward, ReadingSentenceOutcome } from '#api/readingApi.ts'
import { clamp } from '#domain/numbers.ts'
import {
  READING_PASSAGE_BEANS_MAX,
  READING_PASSAGE_BEANS_MIN,
  READING_SENTENCE_BEANS_HIGH,
  READING_SENTENCE_BEANS_LOW,
  READING_SENTENCE_SCORE_HIGH,
  READING_SENTENCE_SCORE_LOW,
} from '#domain/trainings.ts'
import type { Passage } from '#seed/reading/shape.ts'
import { perPupil } from '#server/store.ts'
import { earnBeans } from './beans.ts'
import { chargeWork } from './charges.ts'
import { now, timeAgo } from './days.ts'
import { findPupil, hasHistory } from './pupils.ts'
import { isTranslated, openPassages, requirePassage, trainingKeyOf } from './readingPassages.ts'
import { countOf, rounded, sumOf } from './sums.ts'
import { bookTraining, endsWhen, goalPlanOf } from './trainingGoals.ts'
import { clauseMarks, compareTranslation, likeness } from './translations.ts'
import { hasWords, plain } from './wording.ts'

const GRADED_AFTER_MS = 1200
const ANALYSED_AFTER_MS = 2500
/** The grading of every passage's fourth sentence fails at first, and is made up for after this long. */
const RETRIED = { sentenceIndex: 4, afterMs: 4000 }

export interface Texts {
  thought?: string
  translation?: string
}

export interface SentenceAnswer extends Texts {
  sentenceIndex: number
  at: string
  seconds?: number
  outcome: ReadingSentenceOutcome
}

/** The answers are those of sentences 1, 2, … without a gap. */
export interface Reading {
  answers: SentenceAnswer[]
  reward?: ReadingReward
}

const questionOf = (passage: Passage, index: number) => passage.questions.find((each) => each.sentenceIndex === index)!

function judge(passage: Passage, index: number, { thought = '', translation = '' }: Texts): ReadingSentenceOutcome {
  const slot = isTranslated(passage) ? ('translation' as const) : ('thought' as const)
  const mine = { thought, translation }[slot]
  if (!mine.trim()) return { grading: 'skipped' }
  if (!hasWords(mine)) return { grading: 'rejected', message: '作答里只有符号，没有可以评判的文字' }
  const { keyPoints, reference } = questionOf(passage, index)
  const asked = plain(passage.sentences[index - 1].text)
  // Whoever writes out most of the sentence has explained nothing.
  const isCopied = asked.includes(plain(mine)) && 2 * plain(mine).length > asked.length
  const patterns = keyPoints.map(({ words }) => words)
  const { hits, score } =
    slot === 'translation' ? compareTranslation(mine, reference, patterns) : explain(mine, reference, patterns)
  const points = keyPoints.map(({ text }, at) => ({ slot, text, hit: !isCopied && hits[at] }))
  const correctnessScore = isCopied ? 0 : rounded(score, 2)
  const whole = correctnessScore >= 0.9 ? '整句的意思也说得完整' : '整句的意思还可以说得更完整'
  const correctnessReason = `${points.length} 个考点答到了 ${countOf(points, ({ hit }) => hit)} 个，${whole}。`
  return { grading: 'ready', result: { correctnessScore, correctnessReason, correctnessKeyPoints: points } }
}

/** Modern Chinese asks for what its key points name; the rest of the score is how much the answer has of the reference. */
function explain(mine: string, reference: string, points: string[][]) {
  const hits = points.map((words) => words.some((word) => new RegExp(word).test(mine)))
  return { hits, score: (0.8 * countOf(hits, Boolean)) / hits.length + 0.2 * likeness(mine, reference) }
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

for (const key of ['reading-modern', 'reading-classic', 'reading-en']) {
  const ofKey = () => openPassages().filter((passage) => trainingKeyOf(passage) === key)
  endsWhen(key, (studentId) => ofKey().every((passage) => isRead(studentId, passage)))
}

/** From this score on a sentence counts as right. */
export const RIGHT_SENTENCE = 0.8

export const scoreOf = ({ outcome }: SentenceAnswer): number | undefined => outcome.result?.correctnessScore

function sentenceBeans(score: number): number {
  const percent = Math.round(score * 100)
  if (percent >= READING_SENTENCE_SCORE_HIGH) return READING_SENTENCE_BEANS_HIGH
  return percent >= READING_SENTENCE_SCORE_LOW ? READING_SENTENCE_BEANS_LOW : 0
}

/** Judges the passage's next sentence, and books its time, credits and beans. */
export function bookSentence(studentId: string, passage: Passage, texts: Texts, seconds: number): SentenceAnswer {
  const reading = readingsOf(studentId)[passage.id]
  const sentenceIndex = reading.answers.length + 1
  const outcome = judge(passage, sentenceIndex, texts)
  const answer = { sentenceIndex, ...texts, at: now(), seconds, outcome }
  const earn = (beans: number) => earnBeans(studentId, beans, 'reading', { note: `逐句精读《${passage.title}》` })
  reading.answers.push(answer)
  if (outcome.result) {
    outcome.result.sentenceReward = earn(sentenceBeans(outcome.result.correctnessScore))
    chargeWork(findPupil(studentId), 'reading_feedback')
  }

  const finished = isRead(studentId, passage)
  const wasPaid = goalPlanOf(studentId, 'week').claimed
  bookTraining(studentId, trainingKeyOf(passage), { seconds, finished: Number(finished) })
  if (finished) {
    const mean = sumOf(reading.answers, (each) => scoreOf(each) ?? 0) / sentenceIndex
    const beans = clamp(
      Math.round(mean * READING_PASSAGE_BEANS_MAX),
      READING_PASSAGE_BEANS_MIN,
      READING_PASSAGE_BEANS_MAX,
    )
    const { claimed, reward = 0 } = goalPlanOf(studentId, 'week')
    reading.reward = { beans: earn(beans), weeklyBeans: claimed && !wasPaid ? reward : 0 }
  }
  return answer
}

const ageOf = ({ at }: SentenceAnswer) => Date.now() - Date.parse(at)

/** As far as it has come; `atEnd` is how its own stream leaves it. */
export function gradingOf(answer: SentenceAnswer, atEnd = false): ReadingSentenceOutcome {
  const { sentenceIndex, outcome } = answer
  if (!atEnd && ageOf(answer) < GRADED_AFTER_MS) return { grading: 'pending' }
  const fails = outcome.result && sentenceIndex === RETRIED.sentenceIndex && ageOf(answer) < RETRIED.afterMs
  return fails ? { grading: 'failed' } : outcome
}

export function feedbackOf(passage: Passage, answer: SentenceAnswer): ReadingFeedback {
  if (ageOf(answer) < ANALYSED_AFTER_MS) return { status: 'pending' }
  const { question, answer: explanation, reference, keyPoints } = questionOf(passage, answer.sentenceIndex)
  if (!isTranslated(passage)) return { status: 'ready', thoughtAnalysis: `可以这样理解：${reference}` }
  const { translation = '', outcome } = answer
  const missed = (outcome.result?.correctnessKeyPoints?.filter(({ hit }) => !hit) ?? keyPoints).map(({ text }) => text)
  const patterns = keyPoints.map(({ words }) => words)
  return {
    status: 'ready',
    thoughtAnalysis: explanation && `${question}${explanation}`,
    translationAnalysis: missed.length
      ? `还要落实这几处——${missed.join('；')}。`
      : (scoreOf(answer) ?? 0) >= 0.9
        ? '关键的意思都译出来了。'
        : '关键的词都有了，再核对一下：是谁做了什么，方向、大小和数目对不对。',
    refTranslation: reference,
    marks: outcome.result && clauseMarks(translation, reference, compareTranslation(translation, reference, patterns)),
  }
}

/** One that operators withdrew before it was read to the end can't be gone on with. */
export const isReadable = (studentId: string, passage: Passage): boolean =>
  passage.status === 'active' || isRead(studentId, passage)

export const readingPinsOf = perPupil('readingPins', 1, (): { day: string; passageId: string }[] => [])

/** The passages that the pupil has put into a day's plan. */
export const readingTasksOf = (studentId: string, date: string): PlanTask[] =>
  readingPinsOf(studentId)
    .filter(({ day }) => day === date)
    .map(({ passageId }) => requirePassage(passageId))
    .filter((passage) => isReadable(studentId, passage))
    .map((passage) => ({
      kind: 'reading',
      subject: passage.subject,
      content: `逐句精读《${passage.title}》`,
      durationMinutes: 2 * passage.sentences.length,
      userLocked: true,
      status: isRead(studentId, passage) ? 'done' : undefined,
    }))
