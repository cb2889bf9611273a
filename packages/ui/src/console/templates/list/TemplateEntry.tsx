/*
 * Draws one template of the list: its heading with chips, the details below it and the questions
 * that belong to it. The list passes in the buttons and whatever is open as children, so nothing
 * here holds state or calls the service. The details hand `onApplied` on to the review panel,
 * which does both. Report figures show twice, as a chip in the heading and as a notice in the
 * details, both taken from `reportStats`.
 */
import type { ReactNode } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import type { TemplateRecord, TemplateReportStats, templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { formatLocalDateTime } from '../../shared/times.ts'
import { Fact, StatusChip } from '../pieces.tsx'
import styles from '../templates.module.css'
import { impactText, joinListText, TEMPLATE_SOURCE_LABELS } from '../templateTables.ts'
import { TemplateReviewPanel } from './TemplateReviewPanel.tsx'
import {
  questionCountText,
  reportAdvice,
  reportBadgeText,
  reportSourcesText,
  reportTooltip,
  reportTotalsText,
  usageText,
} from './templateTexts.ts'

interface TemplateEntryProps {
  template: TemplateRecord
  buttons: ReactNode
  children: ReactNode
}

/**
 * A stage or source without a label shows its raw value, so a value new to the tables stays
 * visible. A missing quality score shows as a dash but a score of 0 as 0, because `??` replaces
 * just null and undefined.
 */
export function TemplateEntry({ template, buttons, children }: TemplateEntryProps) {
  const { template_id, knowledge_point, type, difficulty, stage, status, source, quality_score, stats } = template
  return (
    <li>
      <div className={styles.entryHead}>
        <div className={styles.lines}>
          <h3 className={styles.code}>{template_id}</h3>
          <div className={styles.chips}>
            <Chip tone="on">{knowledge_point}</Chip>
            <Chip>{type}</Chip>
            <Chip>{`难度 ${difficulty}`}</Chip>
            {stage && <Chip>{entryOf(SCHOOL_STAGE_LABELS, stage) ?? stage}</Chip>}
            <StatusChip status={status} />
            {source && <Chip>{entryOf(TEMPLATE_SOURCE_LABELS, source) ?? source}</Chip>}
            <Chip>{`质量 ${quality_score ?? '—'}`}</Chip>
            <Chip title="该模板下题库题目数(ADR-049)">{questionCountText(template)}</Chip>
            {template.reportStats && <ReportChip of={template.reportStats} />}
          </div>
          <Fact name="思想链: ">
            {joinListText(template.thought?.relation_chain)}
            {stats && <span className={styles.usage}>{usageText(stats)}</span>}
          </Fact>
        </div>
        <div className="row">{buttons}</div>
      </div>
      {children}
    </li>
  )
}

/**
 * An alert outranks open reports: with `alert` set the tone is bad even when `open` is 0, without
 * it 2 open reports give warn, and none give plain.
 */
function ReportChip({ of: reports }: { of: TemplateReportStats }) {
  const text = reportBadgeText(reports)
  return (
    <Chip tone={reports.alert ? 'bad' : reports.open > 0 ? 'warn' : 'plain'} title={reportTooltip(reports)}>
      {reports.alert ? <b>{text}</b> : text}
    </Chip>
  )
}

/**
 * The dashes use `||` because joining an empty list gives an empty string, which `??` would let
 * through. The whole `thought` object is printed as JSON, so parts of it without a line of their
 * own can be read too. The notice appears whenever there are report figures, but the advice needs
 * an alert. The review panel gets `_id`, not the `template_id` shown in the heading.
 */
export function TemplateDetails({ template, onApplied }: { template: TemplateRecord; onApplied: () => void }) {
  const { capability_impact, related_points, error_types, scoring, answer_requirement, reportStats: reports } = template
  return (
    <div className={styles.inset}>
      <div className={styles.halves}>
        <div className={styles.lines}>
          <Fact name="能力影响:">{impactText(capability_impact)}</Fact>
          <Fact name="关联知识点:">{joinListText(related_points) || '—'}</Fact>
          <Fact name="适配错因:">{joinListText(error_types) || '—'}</Fact>
          <Fact name="评分:">{scoring || '—'}</Fact>
          <Fact name="作答要求:">{answer_requirement || '—'}</Fact>
        </div>
        <pre className={styles.text}>{JSON.stringify(template.thought, null, 2)}</pre>
      </div>
      {reports && (
        <Notice tone={reports.alert ? 'bad' : 'warn'}>
          <p>
            <b>{reports.alert ? '⚠️ 疑似模板问题' : '🚩 报错统计'}:</b>
            {reportTotalsText(reports)}
          </p>
          <p>{reportSourcesText(reports)}</p>
          {reports.alert && <p>{reportAdvice(reports)}</p>}
        </Notice>
      )}
      <TemplateReviewPanel templateId={template._id} onApplied={onApplied} />
    </div>
  )
}

/**
 * Derived from the service method, so it follows any change to that call. The import is type-only,
 * and `typeof` in a type needs no value at run time.
 */
export type TemplateQuestionsAnswer = Awaited<ReturnType<typeof templatesAdminApi.templateQuestions>>

/**
 * Counted in UTF-16 units: a text of 120 stays whole, one of 121 is cut to 120 and gets an
 * ellipsis.
 */
const SHOWN_LENGTH = 120

/**
 * The heading shows the answer's `total`, while the list tab asks for pages of 20, so it may say
 * 35 above 20 entries. Missing `items` read as an empty list. A token total of 0 still gets its
 * chip, since the test is for a number. Missing content fails the length comparison and leaves an
 * empty paragraph.
 */
export function TemplateQuestions({ of: { total, items } }: { of: TemplateQuestionsAnswer }) {
  return (
    <div className={styles.inset}>
      <b>{`该模板下题目(共 ${total} 道)`}</b>
      {!items?.length && <p className="muted">该模板下暂无题目。</p>}
      {items?.map(({ _id, type, difficulty, isRealExam, source, usage, createdAt, content }) => (
        <div key={_id} className={styles.lines}>
          <div className={styles.chips}>
            <Chip>{type}</Chip>
            <Chip>{`难度 ${difficulty}`}</Chip>
            {isRealExam && <Chip tone="warn">真题</Chip>}
            <Chip>{source === 'exam_import' ? '真题入库' : 'AI 生成'}</Chip>
            {typeof usage?.totalTokens === 'number' && (
              <Chip title={`输入 ${usage.promptTokens ?? 0} / 输出 ${usage.completionTokens ?? 0} tokens`}>
                {`token ${usage.totalTokens}`}
              </Chip>
            )}
            <span className="small">{formatLocalDateTime(createdAt)}</span>
          </div>
          <p>{content?.length > SHOWN_LENGTH ? `${content.slice(0, SHOWN_LENGTH)}…` : content}</p>
        </div>
      ))}
    </div>
  )
}
