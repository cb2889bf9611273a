import type { questionReviewApi, ReviewJudgeResult, ReviewMark } from '#api/questionReviewApi.ts'
import { judgeMark } from '#model/judge/reviewMarks.ts'
import { findQuestion } from '#model/practice/questions.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'
import { type StreamEvent, streamed, tokensOf } from '#server/eventStream.ts'

answer<typeof questionReviewApi.keyPoints>('GET /questions/:questionId/key-points', ({ params }) => ({
  keyPoints: findQuestion(params.questionId).keyPoints,
}))

answer<typeof questionReviewApi.judgeStream, ReviewMark>(
  'POST /questions/:questionId/review/judge-stream',
  { text: 'text', startOffset: 'number', endOffset: 'number' },
  ({ params, body }) => {
    if (!body.text?.trim()) throw badRequest('请先写下你的说明')
    const result = judgeMark(findQuestion(params.questionId), body)
    return streamed(judgeEvents(result), result)
  },
)

function judgeEvents({ reason, coverage }: ReviewJudgeResult): StreamEvent[] {
  // The explanation ends with the verdict for machines, as the real one does.
  const text = `${reason}\n{"coverage":"${coverage}"}`
  return [
    { type: 'status', stage: 'read', text: '正在读题…', done: false },
    { type: 'status', stage: 'compare', text: '正在逐条对照关键信息…', done: false },
    ...tokensOf(text, 6).map((token) => ({ type: 'token', text: token })),
    { type: 'status', stage: 'done', text: '', done: true },
  ]
}
