/*
 * Draws the sections of the error cause profile from data that is already loaded; nothing here
 * fetches or keeps state. Most sections take the whole report and pick their own part, while the
 * matrix and the trend come as separate answers that may be null. A section without data leaves
 * itself out, so the card can list them without checks. Shares of causes depend on the report's
 * flag, since with few answers they would mean little.
 */
import { Chip } from '#kit/controls/Chip.tsx'
import type { AttributionMatrix, AttributionTrend, ErrorAttributionReport } from '#service/api/reportsApi.ts'
import { PointBadge } from '../PointBadge.tsx'
import { type BarRow, BarRows, Figures, Section } from './AnalysisCard.tsx'
import styles from './ReportPage.module.css'
import { matrixHeatClass } from './reportRules.ts'

type OfReport = { report: ErrorAttributionReport }

export function Coverage({ report: { totals } }: OfReport) {
  // With 20 wrong answers and 16 attributed, the line shows 16 / 20, and the closing sentence
  // names 16 as the base of the shares below. The two remarks on missing and uncertain causes
  // appear when their counts are above 0.
  const { coveragePct, attributed, wrong, unAttributed, unconfirmed } = totals
  return (
    <p className="small">
      归因覆盖率 <b>{coveragePct}%</b>({attributed} / {wrong} 道)
      {unAttributed > 0 && `;${unAttributed} 道无法归因(较早的记录没有错因分析字段)`}
      {unconfirmed > 0 && `;${unconfirmed} 道错因判定置信度偏低,仅作参考`}
      。下面的占比只针对已归因的 {attributed} 道计算。
    </p>
  )
}

export function CauseFamilies({ report: { families, totals, percentagesAvailable, stateAxis } }: OfReport) {
  // Both counts may be missing and then count as 0, so that the sum below stays a number.
  const { unAttributed = 0, unconfirmed = 0, wrong } = totals
  const left = unAttributed + unconfirmed
  // The map makes a new array, so the row pushed below doesn't end up in the report itself.
  const rows: BarRow[] = (families ?? []).map((row) => ({
    ...row,
    share: percentagesAvailable ? row.share : undefined,
  }))
  // This row is measured against all wrong answers, not against the attributed ones like the
  // families, so the shares needn't add up to 100. With 3 unattributed, 2 unconfirmed and 20 wrong
  // it shows 5 and 25%. `Math.max` keeps a total of 0 from dividing by zero. The share is set here
  // whether or not the families have theirs.
  if (left > 0) {
    const tip = `${unAttributed} 道较早记录没有错因分析字段 + ${unconfirmed} 道置信度偏低,均未计入上面的占比`
    rows.push({ label: '未归因', count: left, share: Math.round((left / Math.max(wrong, 1)) * 100), tip })
  }
  return (
    <Section title="错因结构" half>
      <BarRows rows={rows} />
      {stateAxis?.available === false && <p className="small">{stateAxis.reason}</p>}
    </Section>
  )
}

export function FrequentCauses({ report: { topErrorTypes, percentagesAvailable, pareto } }: OfReport) {
  // Up to six causes become chips. The sentence on how much the top causes cover needs the
  // percentages flag and a share above 0.
  if (!topErrorTypes?.length) return null
  return (
    <Section title="高频错因" half>
      <p className="row">
        {topErrorTypes.slice(0, 6).map(({ type, count, share, familyLabel }) => (
          <Chip key={type} tone="warn" title={familyLabel && `${familyLabel}类`}>
            {type} {count}
            {percentagesAvailable && ` · ${share}%`}
          </Chip>
        ))}
      </p>
      {percentagesAvailable && pareto && pareto.share > 0 && (
        <p className="small">
          前 {pareto.topN} 个错因覆盖了已归因错题的 {pareto.share}%。
        </p>
      )}
    </Section>
  )
}

/**
 * The four blocks are independent, each with its own guard, so a report may bring some and not
 * others. If reviewing was never opened, the counts give way to an explanation, because a figure
 * for unreviewed answers would then read as a bad habit of the pupil.
 */
export function Habits({ report: { reviewGap: gap, reasoning, behavior, capabilityDrag } }: OfReport) {
  return (
    <>
      {gap && (
        <Section title="审题习惯">
          {gap.neverOpened ? (
            <p>
              这 {gap.total} 道错题<b>没有审题记录</b> —— 审题功能默认关闭,开启后才会记录审题过程。
              <br />
              <span className={styles.caution}>
                这<b>不代表学习态度问题</b>;但开启后,才能分清「是没读懂题,还是知识没掌握」。
              </span>
            </p>
          ) : (
            <p>
              {gap.total} 道错题中,<b>{gap.notReviewed} 道</b>({gap.share}%)没有做审题标注,另有 {gap.reviewedCount}{' '}
              道有审题标注;
              {gap.weakOrPartial} 道审题不到位{gap.skipped > 0 && `,${gap.skipped} 道主动跳过了审题`}。
            </p>
          )}
        </Section>
      )}
      {reasoning && (
        <Section title="思路质量">
          <Figures
            of={[
              [reasoning.blank, '没写出思路(通常是没掌握)'],
              [reasoning.error, '思路写错(方向偏了)'],
              [reasoning.partial, '思路不完整'],
              [reasoning.clear, '思路清晰但答案错'],
            ]}
          />
        </Section>
      )}
      {behavior && (
        <Section title="作答过程">
          <Figures
            of={[
              [`${behavior.changedRate}%`, '提交前改过答案'],
              [`${behavior.distractionRate}%`, '作答中离开过'],
              [`${behavior.helpRate}%`, '查看过提示'],
            ]}
          />
        </Section>
      )}
      {capabilityDrag?.[0] && (
        <Section title="受影响的方面">
          <p className="row">
            {capabilityDrag.map(({ dimension }) => (
              <Chip key={dimension} tone="bad" title="该方面在本周期被扣分最多">
                {dimension}
              </Chip>
            ))}
          </p>
        </Section>
      )}
    </>
  )
}

export function CauseMatrix({ matrix }: { matrix: AttributionMatrix | null }) {
  // Null arrives here when the matrix request failed; an answer without rows is treated the same
  // way.
  if (!matrix?.rows?.length) return null
  // The axes set the columns for the head and for the cells alike, so both stay in line whatever
  // the order of keys in `families`. A family that a row lacks counts as 0 for the heat class but
  // leaves its cell blank. The row's total and the matrix's own minimum go into the heat class
  // too.
  const axes = matrix.axes ?? []
  return (
    <Section title="学习项 × 错因">
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: on a narrow screen the keyboard scrolls it sideways */}
      <div className="table-frame" tabIndex={0}>
        <table className={`table ${styles.matrix}`}>
          <thead>
            <tr>
              <th>学习项 / 考点</th>
              {axes.map(({ id, label }) => (
                <th key={id}>{label}</th>
              ))}
              <th title="较早记录没有错因分析字段">未归因</th>
            </tr>
          </thead>
          <tbody>
            {matrix.rows.map(({ name, nodeKind, topErrorType, families, total, unAttributed }, index) => (
              <tr key={index}>
                <td title={topErrorType}>
                  {name} <PointBadge nodeKind={nodeKind} title="历史考点口径(该题未挂课标条目)" />
                </td>
                {axes.map(({ id }) => (
                  <td key={id}>
                    <span className={matrixHeatClass(families?.[id] ?? 0, total, matrix.minCellForHeat)}>
                      {families?.[id] || ''}
                    </span>
                  </td>
                ))}
                <td>{unAttributed || ''}</td>
              </tr>
            ))}
          </tbody>
        </table>
      </div>
    </Section>
  )
}

export function CauseTrend({ trend }: { trend: AttributionTrend | null }) {
  // A change needs at least two points. If `points` is missing, the comparison with undefined is
  // false and the section is left out as well.
  if (!trend || !(trend.points?.length > 1)) return null
  // The note takes the place of the list when there are no migrations. A migration marked
  // `improve` gets the positive colour, and other directions stay plain.
  const migrations = trend.migrations ?? []
  return (
    <Section title="错因随时间的变化">
      <Figures
        of={trend.points.map(({ wrong, topFamilyLabel, windowStart }) => [
          wrong,
          topFamilyLabel || '—',
          windowStart.slice(5),
        ])}
      />
      {migrations.map(({ text, direction }) => (
        <p key={text} className={direction === 'improve' ? styles.positive : undefined}>
          {text}
        </p>
      ))}
      {migrations.length === 0 && trend.migrationNote && <p className="small">{trend.migrationNote}</p>}
    </Section>
  )
}
