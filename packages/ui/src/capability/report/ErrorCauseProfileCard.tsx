/*
 * Loads a pupil's error causes on demand and lays them out from the broad picture down to single
 * wrong answers and advice. Three requests feed one answer, which AnalysisCard asks for and then
 * hands to the render function. The main report is required, while the matrix and the trend may be
 * null, and their sections then draw nothing.
 */
import { Chip } from '#kit/controls/Chip.tsx'
import { reportsApi } from '#service/api/reportsApi.ts'
import { MoreLink, treePathFor } from '../MoreLink.tsx'
import { AnalysisCard, type AnalysisProps, Section } from './AnalysisCard.tsx'
import { CauseFamilies, CauseMatrix, CauseTrend, Coverage, FrequentCauses, Habits } from './causeSections.tsx'
import { RecentWrong } from './RecentWrong.tsx'
import styles from './ReportPage.module.css'
import { UNAVAILABLE_TEXT } from './reportRules.ts'

/** The profile can do without its matrix and its trend. */
async function loadProfile(studentId: string, days: number) {
  // The requests run side by side. The main one has no catch, so its failure rejects the whole
  // load, while the other two turn theirs into null. The trend is asked for without `days`, so it
  // doesn't follow the report's range.
  const [report, matrix, trend] = await Promise.all([
    reportsApi.errorAttribution(studentId, days),
    reportsApi.attributionMatrix(studentId, days, 8).catch(() => null),
    reportsApi.attributionTrend(studentId, 6).catch(() => null),
  ])
  // Thrown and not returned, so that AnalysisCard stores no answer and asks again at the next
  // opening.
  if (!report?.ready) throw new Error(UNAVAILABLE_TEXT)
  return { report, matrix, trend }
}

export function ErrorCauseProfileCard({
  studentId,
  days,
  windowNote,
  isParent,
}: AnalysisProps & { isParent: boolean }) {
  // With no wrong answers the conclusion may still show, but the sections are skipped in favour of
  // one line of text.
  return (
    <AnalysisCard
      title="错因画像"
      hint={
        <>
          回答「<b>为什么错</b>」:把错题归入<b>知识 / 审题 / 思路 / 执行 / 策略</b>五类,并给出下一步
        </>
      }
      windowNote={windowNote}
      openLabel="查看错因画像"
      load={() => loadProfile(studentId, days)}
    >
      {({ report, matrix, trend }) => (
        <>
          {report.conclusion && <p className={styles.conclusion}>{report.conclusion}</p>}
          {report.totals.wrong === 0 ? (
            <p className="muted">近 {days} 天暂无错题记录,继续保持。</p>
          ) : (
            <>
              <Coverage report={report} />
              <CauseFamilies report={report} />
              <FrequentCauses report={report} />
              <Habits report={report} />
              <CauseMatrix matrix={matrix} />
              <CauseTrend trend={trend} />
              {report.recentWrongs?.[0] && (
                <Section title="最近错题(点开看「为什么错」)">
                  <ul>
                    {report.recentWrongs.map((wrong) => (
                      <RecentWrong key={wrong.attemptId} studentId={studentId} wrong={wrong} />
                    ))}
                  </ul>
                </Section>
              )}
              {report.suggestions?.map(({ label, text, action }, index) => (
                <p key={index} className="row">
                  {label && <Chip tone="on">{label}</Chip>}
                  {text}
                  <MoreLink to={treePathFor(isParent)}>{action}</MoreLink>
                </p>
              ))}
              <p className="small">归因为只读分析:不改变任何分数、掌握度与技能等级,也不给孩子排名或预测。</p>
            </>
          )}
        </>
      )}
    </AnalysisCard>
  )
}
