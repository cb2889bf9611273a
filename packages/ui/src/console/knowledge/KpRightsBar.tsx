import { Button } from '#kit/controls/Button.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import type { copyrightAdminApi, RightsTier } from '#service/api/copyrightAdminApi.ts'
import { RIGHTS_TIER_LABELS, RIGHTS_TIERS } from '../rights/rightsTiers.ts'
import { formatSecondTime } from '../shared/times.ts'
import styles from './knowledge.module.css'

export type KpRightsStats = Awaited<ReturnType<typeof copyrightAdminApi.statsByKp>>

export const RIGHTS_TIER_BAR_COLORS: Record<RightsTier, string> = {
  R0: '#2f9e44',
  R1: '#82c99a',
  R2: '#4a90d9',
  R3: '#fab005',
  R4: '#e03131',
  unknown: '#909090',
}

interface KpRightsBarProps {
  byKp: KpRightsStats['byKp'] | undefined
  pointId: string
  failed: boolean
}

export function KpRightsBar({ byKp, pointId, failed }: KpRightsBarProps) {
  if (!byKp) return <p className="small">{failed ? '版权分布加载失败,刷新页面重试' : '版权分布加载中…'}</p>
  const counts = byKp[pointId]
  const total = counts?.total ?? 0
  const parts = RIGHTS_TIERS.filter((tier) => total > 0 && counts[tier] > 0).map((tier) => ({
    tier,
    share: (counts[tier] / total) * 100,
  }))
  const words = parts.map(({ tier, share }) => `${RIGHTS_TIER_LABELS[tier]} ${counts[tier]}(${share.toFixed(1)}%)`)
  return (
    <div className={styles.rights} title={total > 0 ? `共 ${total} 题:${words.join(' · ')}` : undefined}>
      <span className={styles.track}>
        {parts.map(({ tier, share }) => (
          <i key={tier} style={{ width: `${share}%`, background: RIGHTS_TIER_BAR_COLORS[tier] }} />
        ))}
      </span>
      <span className="small">{total} 题</span>
    </div>
  )
}

export function RightsLegend({ rights }: { rights: AsyncData<KpRightsStats> }) {
  return (
    <div className={styles.legend}>
      <span>考点版权构成:</span>
      {RIGHTS_TIERS.map((tier) => (
        <span key={tier}>
          <i style={{ background: RIGHTS_TIER_BAR_COLORS[tier] }} />
          {RIGHTS_TIER_LABELS[tier]}
        </span>
      ))}
      <p>悬停占比条看各档题数与百分比;缺版权字段并入 unknown(执法按 R4);一题挂多考点时各考点分别计数。</p>
      <Button small disabled={rights.loading} onClick={rights.reload}>
        {rights.loading ? '统计中…' : '重算分布'}
      </Button>
      {rights.data && <span>统计于 {formatSecondTime(rights.data.generatedAt)}</span>}
    </div>
  )
}
