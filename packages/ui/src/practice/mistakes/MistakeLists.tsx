import { DRAFT_STATUS_LABELS } from '#domain/contributionLabels.ts'
import { entryOf } from '#domain/lookup.ts'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { formulasTyped } from '#kit/text/withoutTex.ts'
import type { QuestionDraft } from '#service/api/mistakeBookApi.ts'
import type { MistakeFeed, MistakeFeedEntry } from '#service/api/mistakeFeedApi.ts'
import { joined, labelOf } from '../history/attemptTexts.ts'
import {
  groupBySubject,
  MISTAKE_OUTCOME_LABELS,
  MISTAKE_OUTCOME_TONES,
  MISTAKE_SOURCE_LABELS,
  occurredText,
  type Summary,
  UNCLASSIFIED_SUBJECT,
} from './mistakeBook.ts'
import styles from './mistakes.module.css'

export function OutcomeChip({ of: { outcome } }: { of: MistakeFeedEntry }) {
  return <Chip tone={entryOf(MISTAKE_OUTCOME_TONES, outcome)}>{labelOf(MISTAKE_OUTCOME_LABELS, outcome)}</Chip>
}

interface MistakeListProps {
  feed: MistakeFeed | null
  summary: Summary | null
  emptyText: string
  openId: string | null
  onOpen: (id: string, row: HTMLElement) => void
}

export function MistakeList({ feed, summary, emptyText, openId, onOpen }: MistakeListProps) {
  const entries = feed?.items ?? []
  const total = summary?.total ?? 0
  const scanned = (feed?.scanLimited ?? []).map((source) => labelOf(MISTAKE_SOURCE_LABELS, source)).join(' / ')
  return (
    <Card title={`错题（${entries.length}${total > entries.length ? ` / ${total}` : ''}）`}>
      {entries.length === 0 && <p className="state-box">{emptyText}</p>}
      {groupBySubject(entries).map(([subject, group]) => (
        <section key={subject} className={styles.group}>
          <div className="row">
            <h3>{subject}</h3>
            <span className="small">
              本页 {group.length} 条
              {summary && subject !== UNCLASSIFIED_SUBJECT && ` · 共 ${summary.bySubject[subject] ?? group.length} 条`}
            </span>
          </div>
          {group.map((entry) => (
            <button
              key={entry.id}
              type="button"
              className={styles.entry}
              aria-current={entry.id === openId || undefined}
              onClick={({ currentTarget }) => onOpen(entry.id, currentTarget)}
            >
              <span className={styles.stem}>
                {formulasTyped(entry.questionText?.trim() ?? '') || '(纯作答照片,无题干)'}
              </span>
              <EntryFacts entry={entry} />
              <OutcomeChip of={entry} />
            </button>
          ))}
        </section>
      ))}
      {feed?.truncated && (
        <p className="small">当前筛选共 {total} 条，本页只显示最近 200 条（更早的还在，可按学科 / 时间收窄后再看）。</p>
      )}
      {scanned && (
        <Notice tone="warn">
          {`⚠️ ${scanned} 的取数只扫了最近一批 （各来源有上限），更早的错题与「今年 / 全部」的分类条数会偏少 —— 这不是"没有错题"。`}
        </Notice>
      )}
      {feed?.materialLimited && (
        <Notice tone="warn">
          {
            '⚠️ 本页涉及的卷子较多，其中一部分阅读题这次没有去取原文（只看题干）。 按学科 / 时间收窄后再看，或到对应卷子的详情页查看材料。'
          }
        </Notice>
      )}
    </Card>
  )
}

function EntryFacts({ entry }: { entry: MistakeFeedEntry }) {
  const { source, material, contextLabel, wrongCount = 0 } = entry
  const facts = [
    material?.trim() && '📄 含文章',
    contextLabel,
    occurredText(entry),
    wrongCount > 1 && `错过 ${wrongCount} 次`,
  ]
  return (
    <span className="small">
      <span className={styles.source} data-source={source}>
        {labelOf(MISTAKE_SOURCE_LABELS, source)}
      </span>
      {` · ${joined(facts)}`}
    </span>
  )
}

function templateText({ matchedTemplate, candidateTemplateDraftId }: QuestionDraft): string {
  if (matchedTemplate) return `已匹配模板 ${matchedTemplate.templateId ?? ''}`
  return candidateTemplateDraftId ? '已生成候选模板' : '待匹配'
}

export function DraftList({ drafts }: { drafts: QuestionDraft[] }) {
  if (drafts.length === 0) return null
  return (
    <Card title={`我发起过的沉淀(${drafts.length})`}>
      <div className={styles.group}>
        {drafts.map((draft) => (
          <div key={draft.id} className={styles.entry}>
            <span className={styles.stem}>{draft.content || '(空)'}</span>
            <span className="small">
              {labelOf(DRAFT_STATUS_LABELS, draft.status)} · 考点:{draft.knowledgePointName || '待确认'} ·{' '}
              {templateText(draft)}
            </span>
            {draft.promotedQuestionId && <Chip tone="ok">已转正</Chip>}
          </div>
        ))}
      </div>
    </Card>
  )
}
