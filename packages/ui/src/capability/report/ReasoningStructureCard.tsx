/*
 * Shows how well the pupil's answers are structured, apart from whether they are right.
 * AnalysisCard fetches the distribution when first opened; with no samples a single line appears,
 * otherwise the answer goes to a second component that draws levels, gaps and weekly trend.
 * Percentages hang on one flag from the answer, while plain counts are shown regardless.
 */
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { reportsApi, type SoloDistribution } from '#service/api/reportsApi.ts'
import { AnalysisCard, type AnalysisProps, BarRows, Figures, Section } from './AnalysisCard.tsx'
import styles from './ReportPage.module.css'

export function ReasoningStructureCard({ studentId, days, windowNote }: AnalysisProps) {
  // With no samples the service's own note comes first, and the fixed sentence stands in when that
  // note is empty or missing.
  return (
    <AnalysisCard
      title="思路结构"
      hint={
        <>
          回答「<b>想问题想到哪一层</b>」:从<b>只抓一点</b>,到<b>连成因果</b>,再到<b>跳出题目看规律</b>
        </>
      }
      windowNote={windowNote}
      openLabel="查看思路结构"
      load={() => reportsApi.soloDistribution(studentId, days, 6)}
    >
      {(solo) =>
        solo.samples === 0 ? (
          <p className="muted">{solo.note || `近 ${days} 天还没有可评价结构的作答。`}</p>
        ) : (
          <Structure solo={solo} days={days} />
        )
      }
    </AnalysisCard>
  )
}

function Structure({ solo, days }: { solo: SoloDistribution; days: number }) {
  // Without `percentagesAvailable` the shares become undefined, which makes BarRows print the bare
  // count. `meetRate` is tested by type, not by truth, so a rate of 0 still gets its sentence. In
  // the trend, a week without samples says so instead of showing a rate, and a rate missing
  // despite samples becomes a dash.
  const { samples, note, percentagesAvailable: hasShares, meetRate, weakest, levels, gapBands, trend } = solo
  return (
    <>
      {note && <Notice tone="warn">{note}</Notice>}
      {hasShares && typeof meetRate === 'number' && (
        <p className={styles.conclusion}>
          近 {days} 天共 {samples} 道可评价结构的作答,其中 <b>{meetRate}%</b>
          {' 的结构 达到了题目要求。'}
          {weakest
            ? `目前最需要补的是「${weakest.label}」这一层(${weakest.count} 道) —— 建议针对这些题重读题干、把关键点之间的关系说出来。`
            : '结构整体达标,可尝试更开放的题。'}
        </p>
      )}
      <Section title="结构层级分布" half>
        <BarRows rows={(levels ?? []).map((row) => ({ ...row, share: hasShares ? row.share : undefined }))} />
      </Section>
      <Section title="与题目要求的差距" half>
        <Figures
          of={(gapBands ?? []).map(({ count, label, share }) => [count, hasShares ? `${label} (${share}%)` : label])}
        />
      </Section>
      {trend?.[0] && (
        <Section title="结构达标率趋势">
          <p className="row">
            {trend.map((week) => (
              <Chip key={week.weekStart}>
                {week.weekStart.slice(5)}:
                {week.samples === 0 ? ' 无样本' : ` ${week.meetRate ?? '—'}%(${week.samples} 道)`}
              </Chip>
            ))}
          </p>
        </Section>
      )}
      <p className="small">
        {
          '结构层级只看「作答本身组织得怎么样」,与对错、分数无关 —— 答错但结构完整的学生, 缺的是知识;答对但结构零散的学生,缺的是方法。'
        }
      </p>
    </>
  )
}
