import { setTimeout as wait } from 'node:timers/promises'
import type { defectMiningApi } from '#api/defectMiningApi.ts'
import { confirmAttempt } from '#model/answering.ts'
import { findAttempt } from '#model/attempts.ts'
import { judgeReasoning } from '#model/judge.ts'
import { findQuestion, plainAnalysisOf } from '#model/questions.ts'
import { answer } from '#server/answer.ts'
import { memory } from '#server/store.ts'

const PROBE_QUESTIONS = [
  '你是从题目里的哪个条件开始想的?为什么先用它?',
  '如果把这个条件改掉,答案会怎样变?说说理由。',
  '用自己的话讲给同学听:这类题最关键的一步是什么?',
]

const VAGUE = '再具体一点会更好:用的是哪个条件?'
const FEEDBACK = {
  clear: '说到点子上了。',
  partial: '有自己的想法,说出用到的条件会更清楚。',
  error: VAGUE,
  blank: VAGUE,
}

/** The answers given to the probe of each attempt. */
const probes = memory(() => new Map<string, string[]>())

answer<typeof defectMiningApi.probe, { attemptId: string; answer?: string }>(
  'POST /students/:id/defect-mining/probe',
  async ({ pupil, body: { attemptId, answer: given } }) => {
    const attempt = findAttempt(pupil._id, attemptId)
    const question = findQuestion(attempt.questionId)
    const answers = given ? [...(probes().get(attemptId) ?? []), given] : []
    probes().set(attemptId, answers)
    await wait(600)
    const isGood = (text: string) => judgeReasoning(question, text).score >= 0.6
    const answerFeedback = given && FEEDBACK[judgeReasoning(question, given).level]
    const next = PROBE_QUESTIONS[answers.length]
    if (next) return { round: answers.length + 1, question: next, done: false, answerFeedback }
    // What couldn't be judged takes at least one reason that touches the matter.
    const isToThePoint = (text: string) => judgeReasoning(question, text).level === 'clear'
    const isMastered =
      answers.filter(isGood).length >= 2 && (attempt.result.isCorrect !== null || answers.some(isToThePoint))
    if (isMastered) confirmAttempt(attempt)
    return {
      round: PROBE_QUESTIONS.length,
      done: true,
      verdict: isMastered ? 'mastered' : 'not_mastered',
      feedback: isMastered ? '你能说清自己的想法,这道题算数。' : '先把关键条件找出来,再练一道同类的题。',
      answerFeedback,
      correctAnswer: question.answer,
      explanation: plainAnalysisOf(question),
    }
  },
)
