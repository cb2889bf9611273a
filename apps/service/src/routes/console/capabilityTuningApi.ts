import type { capabilityTuningApi, GradeAdvanceDecay } from '#api/capabilityTuningApi.ts'
import { dimensionsOf, scoring } from '#model/dimensions.ts'
import { pupils } from '#model/pupils.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'
import { slice } from '#server/store.ts'

const DECAY = 'capability_grade_advance_decay'
const K = 'capability_score_saturation_k'
const RETIRED = ['score_gain_k', 'evidence_prior_n0', 'evidence_prior_p0', 'cover_exponent', 'delta_accum_cap']

type Stored = Partial<Record<string, object>> & { [DECAY]?: GradeAdvanceDecay; [K]?: { value: number } }

const stored = slice('capabilityConstants', 1, (): Stored => ({}))

for (const key of [DECAY, K, ...RETIRED.map((name) => `capability_${name}`)]) {
  answer.operator<object | null>(`GET /system/config/${key}`, () => stored()[key] ?? null)
  answer.operator<typeof capabilityTuningApi.setDecay, { value?: unknown }>(
    `POST /system/config/${key}`,
    ({ body: { value } }) => {
      if (!value || typeof value !== 'object') throw badRequest('缺少 value')
      stored()[key] = value
    },
  )
}

/** Saved constants reach the scores only here. */
answer<typeof capabilityTuningApi.recomputeBaseline, { dryRun?: boolean }>(
  'POST /admin/capability/recompute-baseline',
  ({ body: { dryRun = false } }) => {
    const start = performance.now()
    if (!dryRun) Object.assign(scoring(), { k: stored()[K]?.value ?? scoring().k }, stored()[DECAY])
    const students = pupils().filter(({ _id }) => dimensionsOf(_id).some(({ assessed }) => assessed)).length
    return { dryRun, students, failed: 0, ms: Math.ceil(performance.now() - start) }
  },
)
