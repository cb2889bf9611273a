/*
 * Groups the pupil's wrong answers by topic and shows where they pile up. AnalysisCard fetches the
 * topics at the first opening, and up to eight are drawn, in the order of the answer.
 */
import { Chip } from '#kit/controls/Chip.tsx'
import { formatPercent } from '#kit/format.ts'
import { reportsApi, type WrongTheme } from '#service/api/reportsApi.ts'
import { PointBadge } from '../PointBadge.tsx'
import { AnalysisCard, type AnalysisProps } from './AnalysisCard.tsx'
import styles from './ReportPage.module.css'
import { UNAVAILABLE_TEXT } from './reportRules.ts'

export function WrongTopicFocusCard({ studentId, days, windowNote }: AnalysisProps) {
  return (
    <AnalysisCard
      title="错题聚焦"
      hint={
        <>
          近 {days} 天错题按<b>课标学习项</b>聚成薄弱主题(历史考点题按<b>考点</b>
          {'单列并标注); 同一学习项内近相似错题自动合并去重(证据合并)'}
        </>
      }
      windowNote={windowNote}
      openLabel="查看错题主题"
      load={() => reportsApi.wrongTopics(studentId, days)}
    >
      {({ ready, themes }) => {
        // Returned as text and not thrown, unlike in the cause profile: the answer counts as
        // received, so AnalysisCard keeps it and reopening doesn't ask again.
        if (!ready) return <p className="muted">{UNAVAILABLE_TEXT}</p>
        if (!themes?.length) return <p className="muted">近 {days} 天暂无错题,继续保持。</p>
        return themes.slice(0, 8).map((theme, index) => <Theme key={index} theme={theme} />)
      }}
    </AnalysisCard>
  )
}

function Theme({ theme }: { theme: WrongTheme }) {
  // The patterns need a count and more than one attempt. With 3 wrong of 5, 2 patterns and 1
  // merged, the line reads 错 3/5 题, then 2 类错法(合并去重 1 题). The merged count sits inside that part
  // and disappears with it.
  const { wrongCount, totalAttempts, uniquePatterns, mergedCount, lastWrongAt } = theme
  return (
    <div className={styles.section} data-half>
      <p className="row">
        <b>{theme.name}</b>
        <PointBadge nodeKind={theme.nodeKind} />
        <Chip tone="bad">薄弱度 {theme.weakness}</Chip>
      </p>
      <p className="small">
        错 {wrongCount}/{totalAttempts} 题 · 错答率 {formatPercent(theme.errorRate)}
        {typeof uniquePatterns === 'number' && totalAttempts > 1 && (
          <span title="同一学习项内近相似错题已合并为同一类错法">
            {` · ${uniquePatterns} 类错法`}
            {mergedCount > 0 && `(合并去重 ${mergedCount} 题)`}
          </span>
        )}
        {lastWrongAt && ` · 最近 ${lastWrongAt.slice(5)}`}
      </p>
      <p className="row">
        {theme.errorTypes?.map((type) => (
          <Chip key={type} title="常见错因类型">
            {type}
          </Chip>
        ))}
      </p>
    </div>
  )
}
