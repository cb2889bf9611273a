/*
 * Holds the wording of the ability panel and the rules that pick it. The panel's central
 * distinction runs through these texts: the raw points of today, their converted effect on the
 * score, and the present level. levelOf chooses what a row says about its level, and the other
 * functions format amounts and tones.
 */
import { entryOf } from '#domain/lookup.ts'
import { formatNumber } from '#kit/format.ts'
import type { DimensionDelta } from '#service/api/behaviorApi.ts'
import { formatCountValue, signOf, type Tone } from './figures.ts'

export const RAW_SUM_TIP = '今天这 11 项「加减分原值」的合计。它不是分数涨了多少 —— 那是右边那个「折合」。'
export const EFFECTIVE_SUM_TIP =
  '这批 Δ 把能力分**实际推了多少**：今日分 − 今日之前的分（后端按 deltaAccum/deltaCount 精确差分，已含难度与衰减）。与左边的原值不是 1:1 —— 原值要除以证据次数再乘 K。'
export const AVERAGE_TIP =
  '11 项能力当前分（gradeScore）的平均，含元认知/专注力，与「知识与能力」页综合平均是同一个数。它回答「现在多强」，不含今天的增量。'

export const ABILITY_LEGEND = [
  ['+N 分', '= 今天这一维动了多少（加减分原值）'],
  ['≈+M', '= 这批 Δ 折合进能力分多少（分数实际变动；原值要÷次数再×K）'],
  ['水平 N', '= 这一维现在多强（当前能力分，不含今天的增量）'],
  ['还没练到', '= 本学年相关考点还没练到，水平分暂无（**不是 0 分**）'],
]
export const PROCESS_LEGEND = ['按行为计分', '= 元认知/专注力靠作答给分,没有"练考点"这回事']

/**
 * Zero returns early and so has neither sign nor decimal; -1 becomes "−1.0".
 */
export const signedTenths = (value: number): string =>
  value === 0 ? '0' : signOf(value) + formatNumber(Math.abs(value), 1, false)

/**
 * 60 itself already counts as up.
 */
export const levelToneOf = (score: number): Tone => (score >= 60 ? 'up' : 'flat')

/**
 * Needs a numeric effectiveDelta, as toFixed fails on undefined; the row calls it only when it has
 * a converted figure. For 1.234 the amount reads +1.23.
 */
export function foldTipOf({ effectiveDelta, evidenceCount }: DimensionDelta): string {
  const amount = `${effectiveDelta > 0 ? '+' : ''}${effectiveDelta.toFixed(2)}`
  const evidence = evidenceCount > 0 ? `（今日 ${evidenceCount} 条证据）` : ''
  return `这批 Δ 折合进能力分 ${amount} 分${evidence}。不是"分数相加"：原值要先除以历史证据次数、乘 K=30，再与历史均值比较。`
}

interface Level {
  text: string
  tip?: string
  /** For those who hear the row. */
  spoken: string
  tone?: Tone
}

const WITHOUT_SCORE: Record<string, Level> = {
  process: {
    text: '按行为计分',
    tip: '「元认知」「专注力」是过程维度：分来自作答时的行为证据（是否失焦、有没有检验/验算动作），不来自考点 —— 所以这里不谈"练没练"',
    spoken: '过程维度，按作答行为证据计分，没有考点池',
  },
  no_pool: {
    text: '无此类考点',
    tip: '本学年这一维还没有可评估的内容（内容空档）。这不是"孩子不行"，是暂时没有可练的东西',
    spoken: '本学年该维度暂无内容，水平分不适用',
  },
  no_cover: {
    text: '还没练到',
    tip: '该维度本学年有内容，但还没练到任何一个 —— 没有证据就不给分数（也不会当 0 分拉低平均）',
    spoken: '该维度本学年还没练到任何内容，水平分暂无',
  },
}
/**
 * Used when the score is missing and foldReason matches none of the keys above.
 */
const UNASSESSED: Level = { text: '未评估', tip: '没读到该维度的学年分记录（尚未重算）', spoken: '水平分未评估' }

/**
 * The order matters: unknown for the whole list first, then a missing score with its reason, then
 * the score. A score of 0 is a number and is shown as a level, not as missing.
 */
export function levelOf({ gradeScore, foldReason }: DimensionDelta, isFoldKnown: boolean): Level {
  if (!isFoldKnown) return { text: '—', spoken: '水平分未读到' }
  if (typeof gradeScore !== 'number') return entryOf(WITHOUT_SCORE, foldReason) ?? UNASSESSED
  const score = formatCountValue(gradeScore, gradeScore)
  return {
    text: `水平 ${score}`,
    tip: '这是「现在多强」：由已练内容的掌握度算出，练得越多越接近真实水平。与上面的「今天动了多少」不是一个量。',
    spoken: `当前水平分 ${score}`,
    tone: levelToneOf(gradeScore),
  }
}
