import { get, post } from './http.ts'
import { path } from './path.ts'

/** Factor with which a score enters the next school year. */
export type GradeAdvanceDecay = { default: number; byDimension: Record<string, number> }

/** Nothing was stored yet when the answer is empty. */
const readNumber = (key: string) => () => get<{ value: number } | null>(path`/system/config/${key}`)

/** Numbers are stored inside a record of their own. */
const writeNumber = (key: string) => (x: number) => post(path`/system/config/${key}`, { value: { value: x } })

export const capabilityTuningApi = {
  getDecay: () => get<GradeAdvanceDecay | null>(path`/system/config/capability_grade_advance_decay`),
  setDecay: (decay: GradeAdvanceDecay) => post(path`/system/config/capability_grade_advance_decay`, { value: decay }),
  getCoverExponent: readNumber('capability_cover_exponent'),
  setCoverExponent: writeNumber('capability_cover_exponent'),
  getEvidencePriorN0: readNumber('capability_evidence_prior_n0'),
  setEvidencePriorN0: writeNumber('capability_evidence_prior_n0'),
  getEvidencePriorP0: readNumber('capability_evidence_prior_p0'),
  setEvidencePriorP0: writeNumber('capability_evidence_prior_p0'),
  getDeltaAccumCap: readNumber('capability_delta_accum_cap'),
  setDeltaAccumCap: writeNumber('capability_delta_accum_cap'),
  getSaturationK: readNumber('capability_score_saturation_k'),
  setSaturationK: writeNumber('capability_score_saturation_k'),
  getScoreGainK: readNumber('capability_score_gain_k'),
  setScoreGainK: writeNumber('capability_score_gain_k'),
  /** A dry run only counts. */
  recomputeBaseline: (options: { dryRun?: boolean } = {}) =>
    post<{ dryRun: boolean; students: number; failed: number; ms: number }>(
      path`/admin/capability/recompute-baseline`,
      options,
    ),
}
