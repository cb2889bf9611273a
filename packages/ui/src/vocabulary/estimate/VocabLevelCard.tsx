import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { grouped } from '#kit/format.ts'
import type { LevelEstimate } from '#service/api/vocabularyApi.ts'
import { levelLabel } from '../levels.ts'
import { EstimateTrendChart } from './EstimateTrendChart.tsx'
import styles from './estimate.module.css'
import type { TrendPoint } from './figures.ts'
import { LevelCard, type LevelProps } from './LevelCard.tsx'

interface VocabLevelCardProps extends LevelProps {
  trend: TrendPoint[]
  isChecking: boolean
  onCheck: () => void
}

const basisOf = ({ probeCount, ciMethod }: LevelEstimate) =>
  `${probeCount ? ` · 抽查 ${probeCount} 词` : ''}${ciMethod === 'beta' ? ' · Beta 后验' : ''}`

/** A level as the pupil sees it: with what was met and probed, the trend, and the ways to check and to review. */
export function VocabLevelCard({ trend, isChecking, onCheck, ...card }: VocabLevelCardProps) {
  const { level, estimate, libraryN, everSeenCount, probedCount, incidentalOnlyCount } = card.entry
  return (
    <LevelCard
      {...card}
      unestimated={`尚未估算。可以先做题积累词级证据,或点右下「估算总量」对${levelLabel(level)}词汇做分层抽样估计。`}
      basis={basisOf}
      action={
        <ButtonLink small to={`/vocab-cards?level=${level}`}>
          复习本学段
        </ButtonLink>
      }
    >
      <div className="row">
        {!estimate && Boolean(libraryN) && (
          <Chip title="本学段词库总量;有了总量估计后这里改用快照口径">词库 {grouped(libraryN)}</Chip>
        )}
        <Chip>累计接触 {everSeenCount ?? 0}</Chip>
        <Chip>已抽查 {probedCount ?? 0}</Chip>
        {Boolean(incidentalOnlyCount) && (
          <Chip tone="warn" title="仅顺带命中过、从未作为作答目标,掌握分不可信">
            仅顺带 {incidentalOnlyCount}
          </Chip>
        )}
      </div>
      <Button tone="soft" small aria-expanded={isChecking} onClick={firstClick(onCheck)}>
        {isChecking ? '收起体检' : '词汇量体检'}
      </Button>
      {trend.length >= 2 && (
        <div className={styles.block}>
          <div className="row spread">
            <h3>N̂ 趋势</h3>
            <span className="small">{trend.length} 次快照</span>
          </div>
          <EstimateTrendChart snapshots={trend} librarySize={estimate?.N ?? 0} />
        </div>
      )}
    </LevelCard>
  )
}
