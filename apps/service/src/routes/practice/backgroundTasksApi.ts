import type { backgroundTasksApi } from '#api/backgroundTasksApi.ts'
import { switches } from '#model/family/switches.ts'
import { findQuestion, layersOf, requireInForce, secondsSinceServed } from '#model/practice/questions.ts'
import { answer } from '#server/answer.ts'

answer<typeof backgroundTasksApi.list>('GET /background-tasks', ({ query }) => {
  const enabled = switches().taskLights
  if (!query.questionId) return { enabled, tasks: [] }
  const question = findQuestion(query.questionId)
  requireInForce(question)
  const search = { key: 'similar', label: '相似题检索', attribution: '题库' }
  return {
    enabled,
    tasks: [
      { key: 'answer-check', label: '答案复核', status: 'success', result: '一致', durationMs: 1840 },
      secondsSinceServed(question) > 6
        ? { ...search, status: 'success', durationMs: 5210 }
        : { ...search, status: 'running' },
    ],
    sixLayerAnalysis: layersOf(question),
  }
})

const LIGHTS = '/system/config/ui_show_background_task_lights'

answer<typeof backgroundTasksApi.getUiShowLights>(`GET ${LIGHTS}`, () => ({ enabled: switches().taskLights }))

answer.operator<typeof backgroundTasksApi.setUiShowLights, { value?: { enabled?: boolean } }>(
  `POST ${LIGHTS}`,
  ({ body }) => {
    switches().taskLights = body.value?.enabled === true
  },
)
