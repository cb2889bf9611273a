/*
 * Serves what follows a judged answer: correcting the error cause, winning back lost score,
 * probing the reasoning, similar questions, weak points, history and the mistake book. Attempts
 * come from the shared log and are changed in place, so a corrected cause later shows in the
 * mistake book. A recovery is kept on its attempt, while probe answers live in a map in memory.
 * The helpers attemptsOf and beijingDay stand below the routes that use them, which works because
 * handlers run after the setup is done.
 */
import { attemptLog, findAttempt } from '../attemptLog.ts'
import { badRequest } from '../errors.ts'
import { judgeAnswer, judgeReasoning } from '../judge.ts'
import { findQuestion, KNOWLEDGE, masteryOf } from '../knowledge.ts'
import { dayAgo, EARLIER_TODAY, hasHistory, timeAgo } from '../learner.ts'
import { QUESTIONS } from '../questionBank.ts'
import type { Area } from '../service.ts'

interface OfAttempt {
  Params: { id: string }
}

const PROBE_QUESTIONS = [
  '你是从题目里的哪个条件开始想的?为什么先用它?',
  '如果把这个条件改掉,答案会怎样变?说说理由。',
  '用自己的话讲给同学听:这类题最关键的一步是什么?',
]

/** What a pupil can do after the verdict. */
const followUps: Area = ({ app, store, person }) => {
  const round2 = (value: number) => Math.round(value * 100) / 100
  /** The answers given to the probe of each attempt. */
  const probes = new Map<string, string[]>()

  app.post<OfAttempt & { Body: { to: string; by: string } }>('/attempts/:id/error-arbitration', async (request) => {
    person(request)
    const { result } = findAttempt(store, request.params.id)
    const { to, by } = request.body
    if (!to) throw badRequest('请选择错因')
    if (result.errorAnalysis) {
      // The old cause has to be read before the assignment below overwrites it. After a second
      // correction, `from` names the cause chosen in the first one.
      const arbitrated = { from: result.errorAnalysis.primaryErrorType, to, by, at: new Date().toISOString() }
      Object.assign(result.errorAnalysis, { errorType: to, primaryErrorType: to, arbitrated })
    }
    store.touch()
    return {}
  })

  app.post<OfAttempt & { Body: { selfAnalysis: string } }>('/attempts/:id/recover-score', async (request) => {
    person(request)
    const attempt = findAttempt(store, request.params.id)
    // A repeated call gets the stored result back, so mastery is raised once per attempt.
    if (attempt.recovery) return { ...attempt.recovery, alreadyRecovered: true }
    const { result, submission } = attempt
    const question = findQuestion(submission.questionId)
    // Punctuation inside the points is removed, which leaves the ； of the join below as the mark
    // between one point and the next.
    const points = question.keyPoints.map(({ text, expectation }) => `${text}${expectation}`.replace(/[；，。]/g, ''))
    // A question without key points is judged against its analysis, stripped of HTML tags.
    const standard = points.join('；') || question.analysis.replace(/<[^>]+>/g, '')
    // The pupil writes free text here, so the question is judged as an essay whatever its own
    // type, with the joined points as the model answer.
    const judged = judgeAnswer({ ...question, type: 'essay', answer: standard }, request.body.selfAnalysis)
    // Half of the judged score is the share that comes back: a score of 0.8 gives a ratio of 0.4.
    const recoverRatio = round2(judged.score * 0.5)
    const [mastery, evidence] = [Math.abs(result.masteryDelta), Math.abs(result.evidenceScore)]
    // `old` is the value after the loss and `lost` the size of the loss without its sign: 60 after
    // losing 5, at a ratio of 0.4, becomes 62 with 2 recovered.
    const change = (old: number, lost: number) => {
      const recovered = round2(lost * recoverRatio)
      return { old, new: round2(old + recovered), recovered }
    }
    // A score of 0.85 earns 1 point and thus 2 sugar beans; from 0.9 on it is 2 points and 4
    // beans.
    const metacognitionPoints = judged.score >= 0.9 ? 2 : judged.score >= 0.8 ? 1 : 0
    // Set before the pause at the end, so a second request that arrives meanwhile finds the
    // recovery and cannot raise the score again.
    attempt.recovery = {
      mastery: change(result.newMasteryScore, mastery),
      evidence: change(result.evidenceScore, evidence),
      coverage: judged.score,
      recoverRatio,
      keyPointCount: judged.keyPoints?.length ?? 0,
      hitCount: judged.keyPoints?.filter(({ hit }) => hit).length ?? 0,
      keyPoints: judged.keyPoints ?? [],
      metacognitionPoints,
      sugarBeans: metacognitionPoints * 2,
      aiSummary: '说到具体的条件,下次就能早一点发现它。',
    }
    // Only the first knowledge point of the question is raised. If the pupil has no mastery entry
    // for it, none is created.
    const own = masteryOf(store, submission.studentId)[question.knowledgePointIds[0] ?? '']
    if (own) own.score = round2(own.score + mastery * recoverRatio)
    store.touch()
    await new Promise((resolve) => setTimeout(resolve, 1200))
    return { ...attempt.recovery, alreadyRecovered: false }
  })

  app.post<OfAttempt & { Body: { attemptId: string; answer?: string } }>(
    '/students/:id/defect-mining/probe',
    async (request) => {
      person(request)
      const { attemptId, answer } = request.body
      const question = findQuestion(findAttempt(store, attemptId).submission.questionId)
      // An answer is added to those given before; a call without one empties the list and starts
      // the probe again.
      const answers = answer ? [...(probes.get(attemptId) ?? []), answer] : []
      probes.set(attemptId, answers)
      await new Promise((resolve) => setTimeout(resolve, 600))
      const isGood = (given: string) => judgeReasoning(question, given).score >= 0.6
      const answerFeedback = answer && (isGood(answer) ? '说到点子上了。' : '再具体一点会更好:用的是哪个条件?')
      // The number of answers is also the index of the next question: after one answer, index 1 is
      // asked as round 2. After three nothing is left, and the verdict follows.
      const next = PROBE_QUESTIONS[answers.length]
      if (next) return { round: answers.length + 1, question: next, done: false, answerFeedback }
      // Two of the three answers must reach 0.6 in judgeReasoning; the last one alone does not
      // decide.
      const isMastered = answers.filter(isGood).length >= 2
      return {
        round: PROBE_QUESTIONS.length,
        done: true,
        verdict: isMastered ? 'mastered' : 'not_mastered',
        feedback: isMastered ? '你能说清自己的想法,这道题算数。' : '先把关键条件找出来,再练一道同类的题。',
        answerFeedback,
        correctAnswer: question.answer,
        explanation: question.analysis.replace(/<[^>]+>/g, ''),
      }
    },
  )

  app.get<{ Params: { questionId: string }; Querystring: { limit?: string } }>(
    '/students/:id/practice/:questionId/similar',
    async (request) => {
      person(request)
      const { _id, subject } = findQuestion(request.params.questionId)
      // Entries come in the order of the question bank. The distance is made from the position
      // (0.91, 0.85, 0.79 and so on) and compares no content.
      return QUESTIONS.filter((entry) => entry.subject === subject && entry._id !== _id && entry.type !== 'match')
        .slice(0, Number(request.query.limit ?? 5))
        .map(({ _id: id, content, options, answer, analysis }, index) => ({
          _id: id,
          content,
          options,
          answer,
          analysis,
          distance: 0.91 - index * 0.06,
        }))
    },
  )

  app.get<{ Params: { id: string }; Querystring: { limit?: string; subject?: string; exclude?: string } }>(
    '/students/:id/capability/requirement-weak-points',
    async (request) => {
      person(request)
      const { limit = '10', subject, exclude = '' } = request.query
      const mastery = masteryOf(store, request.params.id)
      // Excluded entries are given as "subject|name", joined by commas, which is the reqId built
      // below.
      const excluded = exclude.split(',')
      // Weakest first, where a point without a score counts as 50 and so stands between 40 and 70.
      // The limit must follow the sort, and the id, needed for looking up the score, is taken off
      // at the end.
      return KNOWLEDGE.filter(({ nodeType }) => nodeType === 'knowledge_point')
        .filter((node) => !subject || node.subject === subject)
        .map(({ id, name, subject: own }) => ({
          reqId: `${own}|${name}`,
          subject: own,
          shortName: name,
          text: name,
          id,
        }))
        .filter(({ reqId }) => !excluded.includes(reqId))
        .sort((one, other) => (mastery[one.id]?.score ?? 50) - (mastery[other.id]?.score ?? 50))
        .slice(0, Number(limit))
        .map(({ id, ...entry }) => entry)
    },
  )

  app.get('/students/:id/pet', async (request) => {
    person(request)
    return { enabled: true, hasPet: true, pet: { name: '团团' } }
  })

  app.get<{ Querystring: { studentId: string; date?: string } }>('/attempts/history', async (request) => {
    person(request)
    const { studentId, date } = request.query
    // Invented answers are added for a pupil with history, and then only when no date or today's
    // is asked for.
    const earlier = hasHistory(studentId) && (!date || date === dayAgo(0)) ? earlierToday() : []
    return attemptsOf(studentId)
      .filter(({ createdAt }) => !date || beijingDay(createdAt) === date)
      .map(({ attemptId, createdAt, submission, result }) => {
        const { content, type, difficulty, subject } = findQuestion(submission.questionId)
        return {
          id: attemptId,
          createdAt,
          subject,
          isCorrect: result.isCorrect,
          correctnessScore: result.correctnessScore,
          isPerfect: result.isPerfect,
          mode: submission.mode ?? 'formal',
          reviewCount: submission.reviewAttempts?.length ?? 0,
          hasVerification: Boolean(submission.verification?.trim()),
          durationSeconds: Math.round((submission.durationMs ?? 0) / 1000),
          question: { content, type, difficulty },
        }
      })
      .concat(earlier)
  })

  app.get<{ Params: { id: string } }>('/mistake-book/students/:id', async (request) => {
    person(request)
    const items = attemptsOf(request.params.id)
      .filter(({ result }) => !result.isCorrect)
      .map(({ attemptId, createdAt, submission, result }) => {
        const { content, subject, answer, analysis } = findQuestion(submission.questionId)
        // From a score of 0.4 on a wrong answer counts as partial: 0.5 is partial, 0.3 is wrong.
        // Each failed attempt makes its own entry, hence the wrongCount of 1.
        return {
          id: attemptId,
          subject,
          source: 'practice',
          outcome: result.correctnessScore >= 0.4 ? 'partial' : 'wrong',
          questionText: content,
          occurredAt: createdAt,
          wrongCount: 1,
          myAnswer: submission.answer,
          correctAnswer: answer,
          wrongCause: result.errorAnalysis?.primaryErrorType,
          analysis,
        }
      })
    return { items }
  })

  /** Newest first. */
  const attemptsOf = (studentId: string) =>
    attemptLog(store)
      .list.filter(({ submission }) => submission.studentId === studentId)
      .toReversed()
  // Moves the time on by eight hours and then reads the UTC date: 17:30 UTC on 1 March becomes
  // 01:30 on 2 March.
  const beijingDay = (time: string) => new Date(Date.parse(time) + 8 * 3_600_000).toISOString().slice(0, 10)
}

/** The practised pupil's answers before the service started, spread over the day so far; every fifth was wrong. */
function earlierToday() {
  const midnight = Date.parse(timeAgo(0, '00:00'))
  // The extra one in the divisor keeps the last answer before the present: at noon, three answers
  // would fall on 3:00, 6:00 and 9:00.
  const step = (Date.now() - midnight) / (EARLIER_TODAY.questions + 1)
  return Array.from({ length: EARLIER_TODAY.questions }, (_, index) => {
    // The remainder starts the bank over when there are more answers than questions. The list is
    // built oldest first and reversed at the end, to match attemptsOf.
    const { content, type, difficulty, subject } = QUESTIONS[index % QUESTIONS.length]!
    const isCorrect = index % 5 !== 4
    return {
      id: `earlier-${index}`,
      createdAt: new Date(midnight + step * (index + 1)).toISOString(),
      subject,
      isCorrect,
      correctnessScore: isCorrect ? 1 : 0,
      isPerfect: isCorrect && index % 2 === 0,
      mode: 'formal' as const,
      reviewCount: 1,
      hasVerification: false,
      durationSeconds: 95,
      question: { content, type, difficulty },
    }
  }).reverse()
}

export default followUps
