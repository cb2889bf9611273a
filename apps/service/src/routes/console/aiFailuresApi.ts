import type { AiFailureRecord, aiFailuresApi as api } from '#api/aiFailuresApi.ts'
import { type Marking, markResolved } from '#model/family/errorLog.ts'
import { aiFailures } from '#model/family/modelFailures.ts'
import { answer } from '#server/answer.ts'
import { dayOf, lastDays, today, within } from '#server/days.ts'
import { countOf, countsBy } from '#server/sums.ts'

const sceneOf = ({ scene }: AiFailureRecord): string => scene || '__none__'

answer<typeof api.list>('GET /admin/ai-failures', ({ query }) => {
  const { source, scene, code, provider, model, kp, unresolved, limit = 100 } = query
  return aiFailures()
    .filter(
      (record) =>
        (!source || record.source === source) &&
        (!scene || sceneOf(record) === scene) &&
        (!code || record.code === code) &&
        (!provider || record.provider === provider) &&
        (!model || record.model?.includes(model)) &&
        (!kp || record.kpName?.includes(kp)) &&
        !(unresolved && record.resolved),
    )
    .slice(0, Number(limit))
})

answer<typeof api.summary>('GET /admin/ai-failures/summary', () => {
  const all = aiFailures()
  const ofToday = all.filter(({ at }) => dayOf(at) === today())
  const recent = all.filter(({ at }) => within(lastDays(7), dayOf(at)))
  return {
    total: all.length,
    unresolvedTotal: countOf(all, ({ resolved }) => !resolved),
    todayTotal: ofToday.length,
    unresolvedToday: countOf(ofToday, ({ resolved }) => !resolved),
    bySource: countsBy(all, ({ source }) => source),
    byCode: countsBy(all, ({ code }) => code),
    byScene: countsBy(all, sceneOf),
    bySceneRecent: countsBy(recent, sceneOf),
  }
})

answer<typeof api.resolve, Marking>('POST /admin/ai-failures/resolve', { ids: ['text'] }, ({ body }) =>
  markResolved(aiFailures(), body),
)
