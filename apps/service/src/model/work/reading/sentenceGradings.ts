// What becomes of the answers to passages: gradings, explanations and rewards.
import type { PlanTask } from '#api/plansApi.ts'
import type { ReadingFeedback, ReadingSentenceOutcome } from '#api/readingApi.ts'
import { clamp } from '#domain/numbers.ts'
import {
  READING_PASSAGE_BEANS_MAX,
  READING_PASSAGE_BEANS_MIN,
  READING_SENTENCE_BEANS_HIGH,
  READING_SENTENCE_BEANS_LOW,
  READING_SENTENCE_SCORE_HIGH,
  READING_SENTENCE_SCORE_LOW,
  trainingNameOf,
} from '#domain/trainings.ts'
import { modelFails } from '#model/family/modelFailures.ts'
import { findPupil } from '#model/family/pupils.ts'
import { bookStays } from '#model/family/studyTime.ts'
import { clauseMarks, compareTranslation } from '#model/judge/translations.ts'
import { tellOfAnswer } from '#model/practice/answers.ts'
import { staysAt } from '#model/practice/presence.ts'
import { isTranslated, openPassages, requirePassage, trainingKeyOf } from '#model/practice/readingPassages.ts'
import {
  isRead,
  judge,
  questionOf,
  readingsOf,
  type SentenceAnswer,
  scoreOf,
  type Texts,
} from '#model/practice/readings.ts'
import { earnBeans } from '#model/purse/beans.ts'
import { chargeWork } from '#model/purse/charges.ts'
import type { Passage } from '#seed/reading/shape.ts'
import { now } from '#server/days.ts'
import { perPupil } from '#server/store.ts'
import { sumOf } from '#server/sums.ts'
import { countTowardsGoals, endsWhen, goalPlanOf } from '../goals/trainingGoals.ts'

const GRADED_AFTER_MS = 1200
const ANALYSED_AFTER_MS = 2500
/** A grading that failed is made up for after this long. */
const RETRIED_AFTER_MS = 4000

for (const key of ['reading-modern', 'reading-classic', 'reading-en']) {
  const ofKey = () => openPassages().filter((passage) => trainingKeyOf(passage) === key)
  endsWhen(key, (studentId) => ofKey().every((passage) => isRead(studentId, passage)))
}

function sentenceBeans(score: number): number {
  const percent = Math.round(score * 100)
  if (percent >= READING_SENTENCE_SCORE_HIGH) return READING_SENTENCE_BEANS_HIGH
  return percent >= READING_SENTENCE_SCORE_LOW ? READING_SENTENCE_BEANS_LOW : 0
}

/** Judges the passage's next sentence, and books its time, credits and beans. */
export function bookSentence(studentId: string, passage: Passage, texts: Texts, durationMs: number): SentenceAnswer {
  const reading = readingsOf(studentId)[passage.id]
  const sentenceIndex = reading.answers.length + 1
  const outcome = judge(passage, sentenceIndex, texts)
  const isRetried = outcome.result && modelFails('reading_feedback')
  const key = trainingKeyOf(passage)
  const about = { subject: passage.subject, topic: trainingNameOf(key) }
  const seconds = bookStays(studentId, staysAt(studentId, durationMs), about)
  const answer = { sentenceIndex, ...texts, at: now(), seconds, outcome, isRetried }
  const earn = (beans: number) => earnBeans(studentId, beans, 'reading', { note: `逐句精读《${passage.title}》` })
  reading.answers.push(answer)
  if (outcome.result) {
    outcome.result.sentenceReward = earn(sentenceBeans(outcome.result.correctnessScore))
    chargeWork(findPupil(studentId), 'reading_feedback')
  }

  const finished = isRead(studentId, passage)
  const wasPaid = goalPlanOf(studentId, 'week').claimed
  countTowardsGoals(studentId, key, { seconds, finished: Number(finished) })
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
  if (outcome.result) tellOfAnswer(studentId)
  return answer
}

const ageOf = ({ at }: SentenceAnswer) => Date.now() - Date.parse(at)

/** As far as it has come; `atEnd` is how its own stream leaves it. */
export function gradingOf(answer: SentenceAnswer, atEnd = false): ReadingSentenceOutcome {
  const { outcome, isRetried } = answer
  if (!atEnd && ageOf(answer) < GRADED_AFTER_MS) return { grading: 'pending' }
  return isRetried && ageOf(answer) < RETRIED_AFTER_MS ? { grading: 'failed' } : outcome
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
