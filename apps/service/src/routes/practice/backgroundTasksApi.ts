import type { backgroundTasksApi } from '#api/backgroundTasksApi.ts'
import { findQuestion, layersOf, secondsSinceServed } from '#model/questions.ts'
import { answer } from '#server/answer.ts'

answer<typeof backgroundTasksApi.list>('GET /background-tasks', ({ query }) => {
  if (!query.questionId) return { enabled: true, tasks: [] }
  const question = findQuestion(query.questionId)
  const search = { key: 'similar', label: '相似题检索', attribution: '题库' }
  return {
    enabled: true,
    tasks: [
      { key: 'answer-check', label: '答案复核', status: 'success', result: '一致', durationMs: 1840 },
      secondsSinceServed(question) > 6
        ? { ...search, status: 'success', durationMs: 5210 }
        : { ...search, status: 'running' },
    ],
    sixLayerAnalysis: layersOf(question),
  }
})
