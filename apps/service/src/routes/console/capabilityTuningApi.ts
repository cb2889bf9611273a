import type { capabilityTuningApi } from '#api/capabilityTuningApi.ts'
import { pupils } from '#model/family/pupils.ts'
import { dimensionsOf, savedConstants, scoring } from '#model/practice/dimensions.ts'
import { constantsFormOf, refusalOf } from '#page/console/constants/constantsForm.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'

/** Those that still count, by their field of the form, and the retired ones. */
const CONSTANTS = {
  grade_advance_decay: 'decay',
  score_saturation_k: 'k',
  score_gain_k: null,
  evidence_prior_n0: null,
  evidence_prior_p0: null,
  cover_exponent: null,
  delta_accum_cap: null,
}

for (const [name, field] of Object.entries(CONSTANTS)) {
  const key = `capability_${name}`
  answer.operator<object | null>(`GET /system/config/${key}`, () => savedConstants()[key] ?? null)
  answer.operator<typeof capabilityTuningApi.setDecay, { value?: unknown }>(
    `POST /system/config/${key}`,
    ({ body: { value } }) => {
      if (!value || typeof value !== 'object') throw badRequest('缺少 value')
      const refusal = field && refusalOf(constantsFormOf({ [field]: value }))
      if (refusal) throw badRequest(refusal)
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
