import type { englishTreeCandyConfigApi as api } from '#api/englishTreeCandyConfigApi.ts'
import { clampCandyMatureValue } from '#domain/trainings.ts'
import { candyRules } from '#model/work/english/englishTreeCandies.ts'
import { answer } from '#server/answer.ts'

answer.operator<typeof api.get>('GET /system/config/english_tree_candy', candyRules)

answer.operator<typeof api.set, { value?: { matureThreshold?: number } }>(
  'POST /system/config/english_tree_candy',
  { value: { matureThreshold: 'number' } },
  ({ body }) => {
    candyRules().matureThreshold = clampCandyMatureValue(body.value?.matureThreshold)
  },
)
