import type { ReadingAnswer, ReadingSentenceResult, readingApi } from '#api/readingApi.ts'
import { timeAgo } from '#model/days.ts'
import { hasHistory } from '#model/pupils.ts'
import { answer } from '#server/answer.ts'
import { chatted, streamed } from '#server/eventStream.ts'

const passage = (title: string, daysBack: number, answered: number, total: number) => ({
  passageId: `passage-${title}`,
  title,
  answered,
  total,
  finished: answered === total,
  resumeFrom: answered < total ? answered + 1 : null,
  lastPracticedAt: timeAgo(daysBack, '21:00'),
})

answer<typeof readingApi.progress>('GET /reading/students/:id/progress', ({ pupil }) =>
  hasHistory(pupil._id)
    ? [
        passage('背影', 1, 17, 26),
        passage('白杨礼赞', 6, 22, 22),
        passage('The Giant Turnip', 10, 14, 14),
        passage('苏州园林', 19, 9, 24),
        passage('爱莲说', 34, 8, 8),
      ]
    : [],
)

answer<typeof readingApi.goalPlans>('GET /reading/students/:id/goal-plans', ({ pupil }) => {
  if (!hasHistory(pupil._id)) return []
  const rows = [
    { key: 'classics-en', metric: 'passages', value: 3, done: 2 },
    { key: 'theorems-math', metric: 'minutes', value: 40, done: 40 },
    { key: 'wordform-en', metric: 'groups', value: 5, done: 1 },
  ]
  const meta = { noun: '本周', unitSuffix: '每周', reward: 30 }
  const plan = { meta, goalSource: 'customized', rows, percent: 62, achieved: false, claimed: false }
  return [{ period: 'week', plan }]
})

/** Two written answers of some length count as understood, one as half. */
function judgeReading({ thought = '', translation = '' }: ReadingAnswer): ReadingSentenceResult {
  const points = [
    { slot: 'thought' as const, text: '说出这句话的意思和作用', hit: thought.trim().length >= 8 },
    { slot: 'translation' as const, text: '译文完整通顺', hit: translation.trim().length >= 6 },
  ]
  return {
    correctnessScore: points.filter(({ hit }) => hit).length / points.length,
    correctnessReason: points.every(({ hit }) => hit) ? '理解到位，表达完整。' : '再多写一点：你是从哪个词看出来的？',
    correctnessKeyPoints: points,
  }
}

answer<typeof readingApi.submitStream, ReadingAnswer>(
  'POST /reading/students/:id/sessions/:sessionId/submit/stream',
  ({ body }) => {
    const { sentenceIndex = 1 } = body
    const result = judgeReading(body)
    const events = [
      { type: 'start', sentenceIndex, nextIndex: sentenceIndex + 1, finished: false },
      { type: 'phase', name: 'judge' },
      { type: 'judge', data: { correctness: { is_correct: result.correctnessScore === 1 } } },
    ]
    return streamed(events, { grading: 'ready', result })
  },
)

/** The tutor helps to think and never gives an answer away. */
answer<typeof readingApi.chatStream, { message?: string }>(
  'POST /reading/students/:id/sessions/:sessionId/chat/stream',
  ({ body: { message = '' } }) => {
    const blocked = /答案|翻译给我/.test(message)
    const reply = blocked
      ? '我不能直接给出译文。先找出这句话里谁在做什么，再把你的想法告诉我。'
      : '好问题。把这句话和它前面的一句连起来读，作者的语气有什么变化？'
    return chatted({ reply, blocked })
  },
)
