import { Card } from '#kit/controls/Card.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import type { AttemptHistoryItem } from '#service/api/attemptsApi.ts'
import { formatAttemptDuration } from './attemptTexts.ts'
import { daySummary } from './daySummary.ts'
import styles from './history.module.css'

export function DaySummaryCard({ attempts, scope }: { attempts: readonly AttemptHistoryItem[]; scope: string }) {
  const { total, correct, partial, wrong, rate, review, unreviewed, readingCount, seconds, avg } = daySummary(attempts)
  return (
    <Card>
      <div className={styles.summary}>
        <Stat label="答对率" value={rate} unit="%" hint={partial > 0 && `其中 ${partial} 题部分正确`}>
          <span className="small">{`${correct} 对 · ${wrong} 错`}</span>
        </Stat>
        <Stat label="题目总数" value={total} hint={`${scope} · 已按学科筛选`} />
        <Stat
          label="审题标注"
          value={review}
          unit="条"
          hint={readingCount > 0 && `逐句精读 ${readingCount} 题不适用审题`}
        >
          {unreviewed > 0 ? (
            <span className={styles.warn}>{unreviewed} 题未审题（证据调节取最低档）</span>
          ) : (
            <span className="small">{total > readingCount ? '全部题目均已标注审题' : '当日无需要审题的题目'}</span>
          )}
        </Stat>
        <Stat
          label="累计用时"
          value={formatAttemptDuration(seconds)}
          hint={avg > 0 ? `平均 ${formatAttemptDuration(avg)} / 题（真实作答时长）` : '真实作答时长（题目展示 → 提交）'}
        />
      </div>
    </Card>
  )
}
