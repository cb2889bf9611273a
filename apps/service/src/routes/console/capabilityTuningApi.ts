import type { capabilityTuningApi } from '#api/capabilityTuningApi.ts'
import { dimensionsOf, savedConstants, scoring } from '#model/dimensions.ts'
import { pupils } from '#model/pupils.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'

const LIVE = ['grade_advance_decay', 'score_saturation_k']
const RETIRED = ['score_gain_k', 'evidence_prior_n0', 'evidence_prior_p0', 'cover_exponent', 'delta_accum_cap']

for (const key of [...LIVE, ...RETIRED].map((name) => `capability_${name}`)) {
  answer.operator<object | null>(`GET /system/config/${key}`, () => savedConstants()[key] ?? null)
  answer.operator<typeof capabilityTuningApi.setDecay, { value?: unknown }>(
    `POST /system/config/${key}`,
    ({ body: { value } }) => {
      if (!value || typeof value !== 'object') throw badRequest('缺少 value')
      savedConstants()[key] = value
    },
  )
}

/** A saved k reaches the scores only here. */
answer<typeof capabilityTuningApi.recomputeBaseline, { dryRun?: boolean }>(
  'POST /admin/capability/recompute-baseline',
  ({ body: { dryRun = false } }) => {
    const start = performance.now()
    if (!dryRun) scoring().k = savedConstants().capability_score_saturation_k?.value ?? scoring().k
    const students = pupils().filter(({ _id }) => dimensionsOf(_id).some(({ assessed }) => assessed)).length
    return { dryRun, students, failed: 0, ms: Math.ceil(performance.now() - start) }
  },
)
