import type { SentenceStats } from '#service/api/sentenceApi.ts'

/** Below this share of rounds with requirements, the child mostly stays in the warm-up. */
const USUAL_DRILL_RATE = 30

export const judgedOf = ({ total, unjudged }: SentenceStats): number => Math.max(0, total - (unjudged ?? 0))

/** The chain under way, if any. */
export const chainOf = ({ run }: SentenceStats) =>
  run?.status === 'active' ? { banked: 0, steps: 0, stepValue: 0, topStep: 0, ...run } : null

export function rateTiles(stats: SentenceStats): { label: string; value: string; hint: string }[] {
  const { total, scored, pass, passRate } = stats
  const judged = judgedOf(stats)
  const chain = chainOf(stats)
  const drillRate = Math.round((100 * scored) / total)
  return [
    total > 0
      ? { label: '加练率', value: `${drillRate}%`, hint: drillRate < USUAL_DRILL_RATE ? '偏低 · 多在热身步' : '正常' }
      : { label: '加练率', value: '—', hint: '还没开始' },
    judged > 0
      ? { label: '通过率', value: `${Math.round(passRate * 100)}%`, hint: `${pass}/${judged} 轮` }
      : { label: '通过率', value: '—', hint: '还没判过' },
    {
      label: '当前这一串',
      value: chain ? `${chain.steps} 步` : '—',
      hint: chain ? `满 ${chain.topStep} 步` : '未在跑',
    },
    { label: '下一步值', value: chain ? `${chain.stepValue} 颗` : '—', hint: chain ? '收下前拿不到' : '—' },
  ]
}

export function verdictOf({ verdict, scored }: SentenceStats['recent'][number]) {
  const passed = verdict === 'pass'
  if (verdict === 'unjudged') return { text: '没判成', tone: 'grey' }
  if (!scored) return { text: `热身${passed ? '·过' : '·没过'}`, tone: 'grey' }
  return passed ? { text: '通过', tone: 'green' } : { text: '没过', tone: 'amber' }
}
