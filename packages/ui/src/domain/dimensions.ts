import { isOneOf } from './lookup.ts'

/** The eleven capability dimensions; their names are their keys. */
export const CAPABILITY_DIMENSIONS = [
  '记忆力',
  '理解力',
  '逻辑推理',
  '语言表达',
  '计算能力',
  '空间想象',
  '专注力',
  '创造力',
  '阅读能力',
  '元认知',
  '执行功能',
] as const

export type DimensionName = (typeof CAPABILITY_DIMENSIONS)[number]

export const CAPABILITY_DISPLAY_ORDER: readonly DimensionName[] = [
  '元认知',
  '创造力',
  '执行功能',
  '理解力',
  '逻辑推理',
  '记忆力',
  '语言表达',
  '计算能力',
  '专注力',
  '阅读能力',
  '空间想象',
]

/** Scored from how the pupil works, not from what the pupil answers. */
export const PROCESS_DIMENSIONS: readonly DimensionName[] = ['元认知', '专注力']

/** The bands of a score from 0 to 100, highest first. */
export const SCORE_LEVELS = {
  EXCELLENT: { min: 85, label: 'excellent' },
  GOOD: { min: 70, label: 'good' },
  PASS: { min: 60, label: 'pass' },
  NEEDS_IMPROVEMENT: { label: 'needs_improvement' },
} as const

export type ScoreLevel = (typeof SCORE_LEVELS)[keyof typeof SCORE_LEVELS]['label']

/** The `correctnessScore` from which a wrong answer counts as nearly right and as partly right. */
export const CORRECTNESS_THRESHOLDS = { near: 0.8, weak: 0.4 } as const

/** The level of a grammar point that carries none. */
export const BAND_LEVEL_DEFAULT = 1

// A dimension's score is 50 + 50 × tanh(k × accumulated changes × school-year decay); decay and k can be adjusted.
export const CAPABILITY_DECAY_DEFAULT = 0.85
export const CAPABILITY_DECAY_MIN = 0.5
export const CAPABILITY_DECAY_MAX = 1
export const CAPABILITY_SATURATION_K_DEFAULT = 0.00693
export const CAPABILITY_SATURATION_K_MIN = 0.0005
export const CAPABILITY_SATURATION_K_MAX = 0.05

// Knobs of the earlier scoring method, shown read-only.
export const CAPABILITY_SCORE_GAIN_K_DEFAULT = 30
export const CAPABILITY_PRIOR_N0_DEFAULT = 6
export const CAPABILITY_PRIOR_P0_DEFAULT = 50
export const CAPABILITY_COVER_EXPONENT_DEFAULT = 0.5
/** 0 is no cap; any other value would cut the accumulated changes and freeze the score. */
export const CAPABILITY_DELTA_CAP_DEFAULT = 0

/** The place of a dimension in lists; an unknown one comes last. */
export function capabilityDimensionRank(name: string | null | undefined): number {
  const place = (CAPABILITY_DISPLAY_ORDER as readonly unknown[]).indexOf(name)
  return place < 0 ? CAPABILITY_DISPLAY_ORDER.length : place
}

export function isProcessDimension(name: string | null | undefined): boolean {
  return isOneOf(PROCESS_DIMENSIONS, name)
}

/** What is scored from behaviour begins at 50 and sinks below it only with lapses. Without them nothing about it is weak. */
export const hasNoLapses = (name: string, score: number): boolean => isProcessDimension(name) && score >= 50

export function scoreLevel(score: number): ScoreLevel {
  const { EXCELLENT, GOOD, PASS, NEEDS_IMPROVEMENT } = SCORE_LEVELS
  return ([EXCELLENT, GOOD, PASS].find((level) => score >= level.min) ?? NEEDS_IMPROVEMENT).label
}

interface LevelTone {
  /** One of the four tone classes, k-1 to k-4. */
  tone: string
  edge: boolean
}

/** How a numbered level is coloured: four tones that repeat, marked as edge from level 5. */
export function levelTone(level: number | null | undefined): LevelTone | null {
  if (typeof level !== 'number' || !(level >= 1)) return null
  return { tone: `k-${((level - 1) % 4) + 1}`, edge: level >= 5 }
}
