/*
 * Turns the service's capability dimensions into what the portrait shows. dimensionOverview sorts
 * them into display order, has dimensionView build each view from its place in that order, and
 * picks at most one as the focus. dimensionCaption later puts such a view's evidence into one
 * line.
 */
import { capabilityDimensionRank, hasNoLapses, isProcessDimension } from '#domain/dimensions.ts'
import { entryOf } from '#domain/lookup.ts'
import { twoDigits } from '#domain/numbers.ts'
import { formatInteger } from '#kit/format.ts'
import { capabilityEvidenceText } from '#kit/widgets/capabilityEvidence.ts'
import type { CapabilityDimension } from '#service/api/capabilityApi.ts'

export const DIMENSION_SHORT_NAMES: Readonly<Record<string, string>> = {
  记忆力: '记忆',
  理解力: '理解',
  逻辑推理: '推理',
  语言表达: '表达',
  计算能力: '计算',
  空间想象: '空间',
  专注力: '专注',
  创造力: '创造',
  阅读能力: '阅读',
}

/** One colour a dimension, by its place in the display order; the same in every skin. */
export const DIMENSION_TONES = [
  '#8f3b4f',
  '#9a6a3a',
  '#8a7a2e',
  '#2f7d62',
  '#38589c',
  '#54458a',
  '#8a3fa8',
  '#2c7a72',
  '#a8443f',
  '#3f6f8a',
  '#7a5b2e',
] as const

/**
 * Wraps round, so index 11 gets the first of the eleven tones again.
 */
export const toneOf = (index: number): string => DIMENSION_TONES[index % DIMENSION_TONES.length]

export interface DimensionView {
  /** From 1. */
  idx: number
  dimensionId: string
  /** D01 to D11. */
  code: string
  name: string
  short: string
  /** Null: not assessed. */
  score: number | null
  /**
   * A missing confidence becomes 0 here, while the evidence text is built from the value as it
   * came.
   */
  confidence: number
  meta: { missed: boolean; text: string }
  covered: number | null
  evidence: number | null
  tone: string
}

/**
 * The index must be the place in the sorted list, since number, code and tone all follow from it:
 * index 0 gives idx 1, code D01 and the first tone.
 */
export function dimensionView(dimension: CapabilityDimension, index: number): DimensionView {
  const { dimensionId, name, gradeScore = null, confidence, gradePoolKnown, gradeTotalCount } = dimension
  const idx = index + 1
  return {
    idx,
    dimensionId,
    code: `D${twoDigits(idx)}`,
    name,
    short: entryOf(DIMENSION_SHORT_NAMES, name) ?? name,
    score: gradeScore,
    confidence: confidence ?? 0,
    meta: capabilityEvidenceText({ dimension: name, gradeScore, gradePoolKnown, gradeTotalCount, confidence }),
    covered: dimension.gradeCoveredCount ?? null,
    evidence: dimension.gradeEvidenceCount ?? null,
    tone: toneOf(index),
  }
}

const CONFIDENT_COUNT = 8
const GOOD_ENOUGH = 75

export interface DimensionOverview {
  views: DimensionView[]
  /** The weakest of the dimensions that are known well, while it is weak enough to work on. */
  focus: DimensionView | null
  /**
   * Also true for an empty list.
   */
  isEmpty: boolean
}

export function dimensionOverview(dimensions: readonly CapabilityDimension[]): DimensionOverview {
  const views = [...dimensions]
    .sort((a, b) => capabilityDimensionRank(a.name) - capabilityDimensionRank(b.name))
    .map(dimensionView)
  // Unassessed dimensions rank below those with a confidence of 0.
  const trust = ({ score, confidence }: DimensionView) => (score === null ? -1 : confidence)
  // Sorts a copy, so the views keep their display order. Ties keep that order too, as the sort is
  // stable.
  const confident = [...views].sort((a, b) => trust(b) - trust(a)).slice(0, CONFIDENT_COUNT)
  let weakest: DimensionView | null = null
  for (const view of views) {
    if (view.score === null || !confident.includes(view) || hasNoLapses(view.name, view.score)) continue
    // The strict comparison keeps the earlier view on equal scores. With eligible scores of 80, 62
    // and 70 the one with 62 becomes the focus; if the lowest were 75, there would be none.
    if (!weakest || view.score < weakest.score!) weakest = view
  }
  return {
    views,
    focus: weakest && weakest.score! < GOOD_ENOUGH ? weakest : null,
    isEmpty: views.every(({ score }) => score === null),
  }
}

/** What a dimension's score rests on, in one line. */
export function dimensionCaption({ name, meta, covered, evidence }: DimensionView): string {
  if (meta.missed) return meta.text
  // Process dimensions state their evidence text instead of a number of practised items; for the
  // others an unknown count shows as a dash, and 0 stays a real count.
  const basis = isProcessDimension(name) ? meta.text : covered === null ? '已练 —' : `已练 ${formatInteger(covered)} 个`
  return evidence === null ? basis : `${basis} · 证据 ${formatInteger(evidence)}`
}
