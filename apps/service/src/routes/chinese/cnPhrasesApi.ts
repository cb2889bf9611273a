import type { cnPhrasesApi } from '#api/cnPhrasesApi.ts'
import { requireCredits } from '#model/family/credits.ts'
import { requireTimeLeft } from '#model/family/dailyLimits.ts'
import { modelFails } from '#model/family/modelFailures.ts'
import { judgeExplanation, PASS_MARK } from '#model/judge/phraseExplanations.ts'
import { attemptsOf } from '#model/practice/attempts.ts'
import { findQuestion } from '#model/practice/questions.ts'
import { requirePassage } from '#model/practice/readingPassages.ts'
import { readingsOf } from '#model/practice/readings.ts'
import { chargeWork } from '#model/purse/charges.ts'
import { bookCard, dueOf, onceDue, review, unreviewed } from '#model/work/english/reviews.ts'
import { MASTERED_SCORE } from '#model/work/english/vocabulary.ts'
import { type PhraseStanding, phraseStandingsOf } from '#model/work/writing/phraseStandings.ts'
import { PHRASE_LEVELS, PHRASES, type Phrase } from '#seed/cnPhrases.ts'
import { answer } from '#server/answer.ts'
import { today } from '#server/days.ts'
import { notFound } from '#server/errors.ts'
import { countOf } from '#server/sums.ts'

/** What the pupil has read in Chinese: the questions answered, with their solutions, and the sentences of passages. */
function textsMet(studentId: string): string {
  const questionIds = new Set(attemptsOf(studentId, {}, '语文').map(({ questionId }) => questionId))
  const passages = Object.entries(readingsOf(studentId)).map(([id, { answers }]) =>
    requirePassage(id).sentences.slice(0, answers.length),
  )
  const shown = [...questionIds]
    .map(findQuestion)
    .flatMap(({ content, options = [], analysis }) => [content, ...options, analysis])
  return [...shown, ...passages.flat().map(({ text }) => text)].join('\n')
}

/** The phrases in the pupil's schedule. One that was met since joins it, due at once. */
function collectedOf(studentId: string): (Phrase & PhraseStanding)[] {
  const standings = phraseStandingsOf(studentId)
  const texts = textsMet(studentId)
  for (const { phraseId, text } of PHRASES) {
    if (standings[phraseId] || !texts.includes(text)) continue
    standings[phraseId] = unreviewed()
  }
  return PHRASES.flatMap((phrase) => {
    const standing = standings[phrase.phraseId]
    return standing ? [{ ...phrase, ...standing }] : []
  })
}

function phraseOf(studentId: string, id: string): [Phrase, PhraseStanding] {
  const phrase = PHRASES.find(({ phraseId }) => phraseId === id)
  if (!phrase) throw notFound('词条')
  phraseStandingsOf(studentId)[id] ??= unreviewed()
  return [phrase, phraseStandingsOf(studentId)[id]]
}

answer<typeof cnPhrasesApi.report>('GET /students/:id/cn-phrases/report', ({ pupil }) => {
  const collected = collectedOf(pupil._id)
  if (collected.length === 0) return null
  const measured = collected.filter(({ reviewCount }) => reviewCount > 0)
  const scored = (level: string | null, from = 0, below = 101) =>
    countOf(
      measured,
      (each) => (!level || each.level === level) && each.masteryScore >= from && each.masteryScore < below,
    )
  const counts = (level: string | null) => ({
    N: countOf(PHRASES, (each) => !level || each.level === level),
    measuredCount: scored(level),
    masteredCount: scored(level, MASTERED_SCORE),
  })
  const markOf = ({ text, category, level, masteryScore }: Phrase & PhraseStanding) => ({
    text,
    category,
    level,
    masteryScore,
  })
  return {
    overall: counts(null),
    levels: PHRASE_LEVELS.map((level) => ({
      level,
      ...counts(level),
      radar: {
        needsImprovement: scored(level, 0, 60),
        pass: scored(level, 60, MASTERED_SCORE),
        good: scored(level, MASTERED_SCORE, 85),
        excellent: scored(level, 85),
      },
    })),
    weakPhrases: measured
      .filter(({ masteryScore }) => masteryScore < 60)
      .sort((one, other) => one.masteryScore - other.masteryScore)
      .map(markOf),
    atRiskPhrases: dueOf(collected).map((each) => ({ ...markOf(each), nextReviewAt: each.nextReviewAt })),
  }
})

answer<typeof cnPhrasesApi.due>('GET /students/:id/cn-phrases/due', ({ pupil, query }) => {
  requireTimeLeft(pupil)
  return dueOf(collectedOf(pupil._id))
    .filter(({ level }) => !query.level || level === query.level)
    .slice(0, Number(query.limit) || undefined)
    .map(({ phraseId, text, category, level }) => ({ phraseId, text, category, level }))
})

answer<typeof cnPhrasesApi.reviewEvaluate, { phraseId: string; answer?: string }>(
  'POST /students/:id/cn-phrases/review-evaluate',
  { answer: 'text' },
  ({ pupil, body }) => {
    const [phrase, standing] = phraseOf(pupil._id, body.phraseId)
    if (modelFails('cn_phrase_review')) return { ok: false, message: '批改老师这会儿没有给出结果。' }
    const verdict = judgeExplanation(phrase, body.answer ?? '')
    if (!verdict) return { ok: false, message: `这样说对不对，还拿不准。参考义项：${phrase.meaning}` }
    if (standing.judgedOn === today())
      return { ...verdict, delta: 0, nextReviewAt: standing.nextReviewAt, cached: true }

    requireCredits(pupil)
    chargeWork(pupil, 'cn_phrase_review')
    bookCard(pupil._id, '语文', '复习词语', 'explained')
    const before = standing.masteryScore
    const delta = verdict.passed ? Math.min(100 - before, 5 + Math.round((verdict.score - PASS_MARK) / 4)) : 0
    review(pupil._id, standing, verdict.passed)
    Object.assign(standing, { masteryScore: before + delta, judgedOn: today() })
    return { ...verdict, delta, nextReviewAt: standing.nextReviewAt }
  },
)

answer<typeof cnPhrasesApi.flashcardSubmit, { items?: { phraseId: string; isCorrect: boolean }[] }>(
  'POST /students/:id/cn-phrases/flashcard-submit',
  { items: [{}] },
  ({ pupil, body }) => {
    for (const { phraseId, isCorrect } of body.items ?? []) {
      const [, standing] = phraseOf(pupil._id, phraseId)
      onceDue(standing, () => {
        bookCard(pupil._id, '语文', '复习词语')
        return review(pupil._id, standing, isCorrect)
      })
    }
  },
)
