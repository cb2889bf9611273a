import {
  CAPABILITY_COVER_EXPONENT_DEFAULT,
  CAPABILITY_DECAY_DEFAULT,
  CAPABILITY_DECAY_MAX,
  CAPABILITY_DECAY_MIN,
  CAPABILITY_DELTA_CAP_DEFAULT,
  CAPABILITY_PRIOR_N0_DEFAULT,
  CAPABILITY_PRIOR_P0_DEFAULT,
  CAPABILITY_SATURATION_K_DEFAULT,
  CAPABILITY_SATURATION_K_MAX,
  CAPABILITY_SATURATION_K_MIN,
  CAPABILITY_SCORE_GAIN_K_DEFAULT,
} from '#domain/dimensions.ts'
import type { capabilityTuningApi, GradeAdvanceDecay } from '#service/api/capabilityTuningApi.ts'

export type CapabilityDecayConfig = GradeAdvanceDecay
export type BaselineRecomputeResult = Awaited<ReturnType<typeof capabilityTuningApi.recomputeBaseline>>

export const DECAY_RANGE = { min: CAPABILITY_DECAY_MIN, max: CAPABILITY_DECAY_MAX }
export const K_RANGE = { min: CAPABILITY_SATURATION_K_MIN, max: CAPABILITY_SATURATION_K_MAX }

type Range = typeof K_RANGE
export const rangeText = ({ min, max }: Range): string => `${min} ~ ${max}`

type Knob = 'k' | 'gain' | 'n0' | 'p0' | 'gamma' | 'cap'
type Stored = Partial<Record<Knob, { value: number } | null>> & { decay?: CapabilityDecayConfig | null }

/** The texts of the fields; a key that was never stored shows its default. */
export function constantsFormOf({ decay, k, gain, n0, p0, gamma, cap }: Stored) {
  const overrides = Object.entries(decay?.byDimension ?? {}).filter(([, factor]) => typeof factor === 'number')
  return {
    decay: String(decay?.default ?? CAPABILITY_DECAY_DEFAULT),
    overrides: Object.fromEntries(overrides.map(([dimension, factor]) => [dimension, String(factor)])),
    k: String(k?.value ?? CAPABILITY_SATURATION_K_DEFAULT),
    gain: String(gain?.value ?? CAPABILITY_SCORE_GAIN_K_DEFAULT),
    n0: String(n0?.value ?? CAPABILITY_PRIOR_N0_DEFAULT),
    p0: String(p0?.value ?? CAPABILITY_PRIOR_P0_DEFAULT),
    gamma: String(gamma?.value ?? CAPABILITY_COVER_EXPONENT_DEFAULT),
    cap: String(cap?.value ?? CAPABILITY_DELTA_CAP_DEFAULT),
  }
}

export type ConstantsForm = ReturnType<typeof constantsFormOf>

export const overridesOf = ({ overrides }: ConstantsForm) => Object.entries(overrides).filter(([, text]) => text.trim())

const isIn = ({ min, max }: Range, text: string) => Number(text) >= min && Number(text) <= max

/** Why the form can't be saved; null when it can. */
export function refusalOf(form: ConstantsForm): string | null {
  if (!isIn(DECAY_RANGE, form.decay)) return `统一系数须在 ${rangeText(DECAY_RANGE)} 之间`
  if (!isIn(K_RANGE, form.k))
    return `饱和系数 k 须在 ${rangeText(K_RANGE)} 之间（默认 ${CAPABILITY_SATURATION_K_DEFAULT}）`
  const wrong = overridesOf(form).find(([, text]) => !isIn(DECAY_RANGE, text))
  return wrong ? `「${wrong[0]}」的系数须在 ${rangeText(DECAY_RANGE)} 之间,或留空使用统一系数` : null
}

export const decayOf = (form: ConstantsForm): CapabilityDecayConfig => ({
  default: Number(form.decay),
  byDimension: Object.fromEntries(overridesOf(form).map(([dimension, text]) => [dimension, Number(text)])),
})

export const recomputeText = ({ dryRun, students, failed, ms }: BaselineRecomputeResult): string =>
  `${dryRun ? '试算' : '已完成'}：目标学生 ${students} 个${failed ? `，失败 ${failed} 个（可重跑）` : '，全部成功'}，耗时 ${(ms / 1000).toFixed(1)}s`
