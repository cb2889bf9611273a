import { setTimeout as wait } from 'node:timers/promises'
import type { defectMiningApi } from '#api/defectMiningApi.ts'
import { confirmAttempt } from '#model/answering.ts'
import { findAttempt } from '#model/attempts.ts'
import { findQuestion, plainAnalysisOf } from '#model/questions.ts'
import { judgeReasoning } from '#model/reasoning.ts'
import { sessions } from '#model/sessions.ts'
import { answer } from '#server/answer.ts'
import { memory } from '#server/store.ts'

const VAGUE = '再具体一点会更好:用的是哪个条件?'
const WORDS = {
  questions: [
    '你是从题目里的哪个条件开始想的?为什么先用它?',
    '如果把这个条件改掉,答案会怎样变?说说理由。',
    '用自己的话讲给同学听:这类题最关键的一步是什么?',
  ],
  feedback: {
    clear: '说到点子上了。',
    partial: '有自己的想法,说出用到的条件会更清楚。',
    error: VAGUE,
    blank: VAGUE,
  },
  outcome: { mastered: '你能说清自己的想法,这道题算数。', not_mastered: '先把关键条件找出来,再练一道同类的题。' },
}

const SAY_MORE = '再多说一点会更好,比如你看了题目里的哪个地方。'
const WORDS_FOR_CHILDREN: typeof WORDS = {
  questions: ['题目里的哪个地方帮你找到了答案?', '为什么是这个答案?', '你来当小老师:做这道题,先想什么,再想什么?'],
  feedback: {
    clear: '说得真清楚!',
    partial: '你有自己的想法!再多说一点会更清楚。',
    error: SAY_MORE,
    blank: SAY_MORE,
  },
  outcome: { mastered: '你会讲给别人听,这道题真的懂了。', not_mastered: '把题目再读一遍,然后练一道差不多的题。' },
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
    const session = sessions().find(({ _id }) => _id === attempt.submission.sessionId)
    if (given && session) session.messageCount = (session.messageCount ?? 0) + 1
    await wait(600)
    const isGood = (text: string) => judgeReasoning(question, text).score >= 0.6
    const { questions, feedback, outcome } = pupil.stage === 'primary' ? WORDS_FOR_CHILDREN : WORDS
    const answerFeedback = given && feedback[judgeReasoning(question, given).level]
    const next = questions[answers.length]
    if (next) return { round: answers.length + 1, question: next, done: false, answerFeedback }
    // What couldn't be judged takes at least one reason that touches the matter.
    const isToThePoint = (text: string) => judgeReasoning(question, text).level === 'clear'
    const isMastered =
      answers.filter(isGood).length >= 2 && (attempt.result.isCorrect !== null || answers.some(isToThePoint))
    if (isMastered) confirmAttempt(attempt)
    const verdict = isMastered ? 'mastered' : 'not_mastered'
    return {
      round: questions.length,
      done: true,
      verdict,
      feedback: outcome[verdict],
      answerFeedback,
      correctAnswer: question.answer,
      explanation: plainAnalysisOf(question),
    }
  },
)
