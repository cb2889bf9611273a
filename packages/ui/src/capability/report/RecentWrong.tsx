/*
 * Draws one row in the list of recent wrong answers and, when clicked, fetches and shows the cause
 * of that attempt. The fetched detail doubles as the open state: a second click drops it and so
 * closes the row. Codes from the service are turned into labels through two small tables.
 */
import { ChevronDown, ChevronRight } from 'lucide'
import { Fragment, useState } from 'react'
import { paperDayKey } from '#domain/examPapers.ts'
import { entryOf } from '#domain/lookup.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { type AttemptAttribution, type ErrorAttributionReport, reportsApi } from '#service/api/reportsApi.ts'
import styles from './ReportPage.module.css'
import { processText } from './reportRules.ts'

/**
 * Looked up through `entryOf`, with 未记录 as the fallback, so a level without an entry here shows as
 * not recorded.
 */
const REVIEW_LEVEL_LABELS = {
  excellent: '审题到位',
  partial: '审题不完整',
  weak: '审题偏差',
  not_reviewed: '未做审题标注',
}
const REASONING_QUALITY_LABELS = {
  clear: '思路清晰',
  partial: '思路不完整',
  error: '思路方向错误',
  blank: '未写出思路',
}

/**
 * The list is optional in the report, so `NonNullable` is needed before its element type can be
 * taken.
 */
type Wrong = NonNullable<ErrorAttributionReport['recentWrongs']>[number]

/** One wrong answer; why it went wrong is asked for each time it is opened. */
export function RecentWrong({ studentId, wrong }: { studentId: string; wrong: Wrong }) {
  // Null means closed. While the request runs the row still counts as closed, and the arrow turns
  // when the detail arrives.
  const [detail, setDetail] = useState<AttemptAttribution | null>(null)
  const action = useAction()
  const load = () =>
    action.run(() => reportsApi.attemptAttribution(studentId, wrong.attemptId), { reads: true, onDone: setDetail })
  return (
    <li className={styles.wrong}>
      <button type="button" aria-expanded={Boolean(detail)} onClick={() => (detail ? setDetail(null) : load())}>
        <Icon of={detail ? ChevronDown : ChevronRight} size={16} />
        <span>{wrong.name}</span>
        <Chip>{wrong.primaryErrorType || '未归因'}</Chip>
        <span className="small">{paperDayKey(wrong.at).slice(5)}</span>
      </button>
      {action.busy() && <div className="small">加载中…</div>}
      {detail && <AttemptCauseDetail detail={detail} />}
    </li>
  )
}

function AttemptCauseDetail({ detail }: { detail: AttemptAttribution }) {
  // Compared with false on purpose: a detail without the flag is still shown.
  if (detail.ready === false) return <div className="muted">该题记录不可用。</div>
  const { primaryErrorType, familyLabel, durationSeconds } = detail
  // The keys are the labels on screen, and their order here is the order of the rows. Spreading a
  // false `arbitrated` adds nothing, so the correction row appears just for corrected causes. A
  // duration of 0 is a number and shows as 0 秒, not as missing.
  const rows = {
    主错因: `${primaryErrorType || '未归因'}${familyLabel ? `(${familyLabel}类)` : ''}`,
    ...(detail.arbitrated && { 已更正: `原判:${detail.arbitratedFrom || '—'}` }),
    审题: entryOf(REVIEW_LEVEL_LABELS, detail.reviewLevel) ?? '未记录',
    思路: entryOf(REASONING_QUALITY_LABELS, detail.reasoningLevel) ?? '未记录',
    用时: typeof durationSeconds === 'number' ? `${durationSeconds} 秒` : '未记录',
    过程: processText(detail),
  }
  return (
    <div>
      <dl>
        {Object.entries(rows).map(([label, value]) => (
          <Fragment key={label}>
            <dt className="muted">{label}</dt>
            <dd>{value}</dd>
          </Fragment>
        ))}
      </dl>
      {detail.explanation && <p>{detail.explanation}</p>}
      {detail.attributionAvailable === false && (
        <Notice tone="warn">该题由规则评分(AI 降级)判定,错因结论不可用。</Notice>
      )}
      {detail.questionFlag === 'flagged' && <Notice tone="warn">该题存在存疑记录,结论仅供参考。</Notice>}
    </div>
  )
}
